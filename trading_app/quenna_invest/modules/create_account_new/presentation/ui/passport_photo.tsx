import { type SyntheticEvent, useEffect, useState } from 'react';
import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { showChoices } from '~/core/src/common/presentation/sheets/choices_sheet';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { CameraAccess } from '~/platform/camera_access';
import { sl } from '~/platform/locator';
import { type ImageSource, pickImage } from '~/platform/pick_image';
import { withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import styles from './passport_photo.module.css';

/** The size of the largest photo that the cabinet takes. */
const MAX_BYTES = 15 * 1024 * 1024;

/** Offers the phone's settings to a client who has refused the camera. */
async function explainRefusal(): Promise<void> {
  const camera = sl(CameraAccess);
  if ((await camera.state()) === 'granted') return;
  const { velkorOpenAccountCameraPermissionSettings: body, goToSettingsButton: action } = CoreL10n.current;
  if (await showInfoSheet({ body, action })) await camera.openSettings();
}

async function choosePhoto(): Promise<File | null> {
  const messages = CoreL10n.current;
  const sources: { value: ImageSource; title: string }[] = [
    { value: 'camera', title: messages.velkorOpenAccountTakePhoto },
    { value: 'gallery', title: messages.velkorOpenAccountChooseFromGallery },
  ];
  const source = await showChoices(sources, { isSelected: () => false });
  if (source === undefined) return null;
  try {
    const photo = await pickImage(source, { maxBytes: MAX_BYTES, whileReading: withLoadingOverlay });
    // Checks the permission only afterwards: browsers open the camera right after a tap, but not after a wait.
    if (photo === null && source === 'camera') void explainRefusal();
    return photo;
  } catch {
    showOverlayError(messages.velkorOpenAccountDocumentParseErrorGeneric);
    return null;
  }
}

/** The photo that the client has picked, and what lets them pick another. */
export function usePassportPhoto() {
  const [photo, setPhoto] = useState<File | null>(null);
  async function pick() {
    const picked = await choosePhoto();
    if (picked !== null) setPhoto(picked);
  }
  return [photo, () => void pick()] as const;
}

/** Scrolls to a picture that was just taken, which may lie below the part of the page in sight. */
export function scrollToPicture({ currentTarget }: SyntheticEvent<HTMLImageElement>): void {
  void currentTarget.scrollIntoView({ behavior: 'smooth', block: 'end' });
}

export function PassportPhoto({ photo }: { photo: File }) {
  const { velkorOpenAccountDocumentTypeHint } = useMessages();
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    const url = URL.createObjectURL(photo);
    setAddress(url);
    return () => URL.revokeObjectURL(url);
  }, [photo]);
  return (
    <img src={address} className={styles.photo} alt={velkorOpenAccountDocumentTypeHint} onLoad={scrollToPicture} />
  );
}
