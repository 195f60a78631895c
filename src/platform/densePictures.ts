/** The system takes the file for the screen's density by itself. */
export const densePictures = <Pictures extends Record<string, number>>(pictures: Pictures): Pictures => pictures
