namespace Halvex.Game;

/// A mission file lacks something it must have, or holds a value that cannot be read.
public class MissionFileException(string message) : Exception(message)
{
    public MissionFileException(string file, int line, string problem)
        : this(file == "" ? $"line {line}: {problem}" : $"{file}, line {line}: {problem}") { }
}
