export * from '@/features/general-affairs/commonRequest'
