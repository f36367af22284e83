import type { Segment } from './segments';

export interface Point {
  readonly x: number;
  readonly y: number;
}

/** A text beside the ring, and the line that leads there from its segment. */
interface SegmentLabel {
  readonly index: number;
  readonly from: Point;
  readonly to: Point;
  /** Whether the text stands to the left of where the line ends. */
  readonly isLeft: boolean;
}

const LINE_HEIGHT = 16;
/** How far a label may stand from its segment: longer lines would cross the ring and the text in it. */
const FURTHEST = 3 * LINE_HEIGHT;

/** The point in the middle of a segment, at a distance from the ring's centre. */
export function pointAt({ start, length }: Segment, radius: number): Point {
  const angle = 2 * Math.PI * (start + length / 2);
  return { x: Math.sin(angle) * radius, y: -Math.cos(angle) * radius };
}

/** Moves ascending heights apart until each has a line of its own, between `-lowest` and `lowest`. */
function apart(heights: readonly number[], lowest: number): readonly number[] {
  const moved: number[] = [];
  for (const height of heights) moved.push(Math.max(height, (moved.at(-1) ?? -lowest - LINE_HEIGHT) + LINE_HEIGHT));
  let limit = lowest;
  for (let index = moved.length - 1; index >= 0; index--, limit -= LINE_HEIGHT) {
    moved[index] = Math.min(moved[index] as number, limit);
  }
  return moved;
}

/**
 * Places labels around a ring whose centre is the origin, at a distance from it and within a height above and below.
 * The smallest segments have none where there is no room for all, nor those whose label would stand far away.
 */
export function labelsOf(
  segments: readonly Segment[],
  { ring, distance, height }: { ring: number; distance: number; height: number },
): readonly SegmentLabel[] {
  const room = Math.floor((2 * height) / LINE_HEIGHT) + 1;
  const all = segments.map((segment, index) => ({ index, length: segment.length, from: pointAt(segment, ring) }));
  return [true, false].flatMap((isLeft) => {
    const side = all
      .filter(({ length, from }) => length > 0 && from.x < 0 === isLeft)
      .sort((a, b) => b.length - a.length)
      .slice(0, room)
      .sort((a, b) => a.from.y - b.from.y);
    const own = side.map(({ from }) => (from.y / ring) * distance);
    const heights = apart(own, height);
    const labels = side.map(({ index, from }, place) => {
      const y = heights[place] as number;
      const x = Math.sqrt(Math.max(distance ** 2 - y ** 2, 0));
      return { index, from, to: { x: isLeft ? -x : x, y }, isLeft };
    });
    return labels.filter(({ to }, place) => Math.abs(to.y - (own[place] as number)) <= FURTHEST);
  });
}
