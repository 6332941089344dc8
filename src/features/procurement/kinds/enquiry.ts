/*
 * Registers enquiries as a procurement approval, with the shared defaults otherwise unchanged.
 */
import { enquiryDetail, enquiryLines, type Enquiry } from '../enquiry'
import { procurement } from '../procurement'

export default procurement<Enquiry>('enquiry', {
  card: enquiryLines,
  detail: ({ row }) => enquiryDetail(row),
})
