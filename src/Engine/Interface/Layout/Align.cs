/*
 * Names three positions whose order matters: Layout halves the number to get 0, 0.5 or 1.
 */
namespace Halvex.Engine;

public enum Align { Left, Center, Right }
