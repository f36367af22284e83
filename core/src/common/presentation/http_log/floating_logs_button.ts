import styles from './http_log_list_widget.module.css';

/** How far a finger may slip and still tap. */
const SLIP = 8;

/** Puts a button above all pages that can be dragged out of the way, and disappears when it is tapped. */
export function floatLogsButton(onTap: () => void): void {
  const button = document.createElement('button');
  button.textContent = 'Logs';
  button.className = styles.floating as string;
  let [x, y] = [0, 0];
  let wasDragged = false;
  button.onpointerdown = (start) => {
    const [startX, startY] = [start.clientX - x, start.clientY - y];
    wasDragged = false;
    button.setPointerCapture(start.pointerId);
    button.onpointermove = ({ clientX, clientY }) => {
      wasDragged ||= Math.hypot(clientX - start.clientX, clientY - start.clientY) > SLIP;
      if (!wasDragged) return;
      [x, y] = [clientX - startX, clientY - startY];
      button.style.translate = `${x}px ${y}px`;
    };
  };
  button.onpointerup = () => {
    button.onpointermove = null;
  };
  button.onclick = () => {
    if (wasDragged) return;
    button.remove();
    onTap();
  };
  document.getElementById('app')?.append(button);
}
