import { enquiryApply } from '../api'
import { enquiryDetail, enquiryLines, type Enquiry } from '../enquiry'
import { listed } from '../procurement'

/** The same applications, for whoever wants to know how far they are. */
export default listed<Enquiry>({
  tabs: [{ text: '', load: enquiryApply }],
  card: enquiryLines,
  detail: ({ row }) => enquiryDetail(row),
  canDecide: () => false,
  decide: async () => undefined,
})
