namespace Halvex.Art;

/// A note of a bar; its place and length are in sixteenths.
readonly record struct Stroke(int Step, int Key, double Steps, double Force);
