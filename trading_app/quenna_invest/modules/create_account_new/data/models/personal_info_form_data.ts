import { boolean, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** Where the client lives and works, and where they pay taxes. Countries are codes. */
export class PersonalInfoFormData extends record('PersonalInfoFormData', {
  citizenship: text('citizenship').or(''),
  regCountry: text('regCountry').or(''),
  regRegion: text('regRegion').or(''),
  regCity: text('regCity').or(''),
  regStreet: text('regStreet').or(''),
  regHouse: text('regHouse').or(''),
  regApartment: text('regApartment').or(''),
  regPostal: text('regPostal').or(''),
  /** The client lives where they are registered. */
  isSameAddress: boolean('isSameAddress').or(true),
  resCountry: text('resCountry').or(''),
  resRegion: text('resRegion').or(''),
  resCity: text('resCity').or(''),
  resStreet: text('resStreet').or(''),
  resHouse: text('resHouse').or(''),
  resApartment: text('resApartment').or(''),
  resPostal: text('resPostal').or(''),
  placeOfWork: text('placeOfWork').or(''),
  jobTitle: text('jobTitle').or(''),
  sourceOfIncome: text('sourceOfIncome').or(''),
  annualIncome: text('annualIncome').or(''),
  /** Null until the client has answered. */
  isUSTaxResident: boolean('isUSTaxResident'),
  taxNumber: text('taxNumber').or(''),
  taxResidenceCountry: text('taxResidenceCountry').or(''),
}) {
  get isComplete(): boolean {
    const needed = [
      this.citizenship,
      this.regCountry,
      this.regRegion,
      this.regCity,
      this.regStreet,
      this.regHouse,
      this.regPostal,
      ...(this.isSameAddress ? [] : [this.resCountry, this.resCity, this.resStreet, this.resHouse, this.resPostal]),
      this.placeOfWork,
      this.jobTitle,
      this.sourceOfIncome,
      this.annualIncome,
      this.taxNumber,
      this.taxResidenceCountry,
    ];
    return this.isUSTaxResident !== null && needed.every((value) => value.trim() !== '');
  }
}
