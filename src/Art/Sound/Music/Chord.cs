namespace Halvex.Art;

/// A chord's root as a pitch class, and its tones in semitones above that.
sealed record Chord(int Root, int[] Tones);
