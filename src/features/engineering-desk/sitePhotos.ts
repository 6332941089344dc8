/** Options for photos taken on site: compressed for slow networks, with a confirmation against accidental deletion. */
export const sitePhotoOptions = { compress: true, question: '您确定要删除么?' }
