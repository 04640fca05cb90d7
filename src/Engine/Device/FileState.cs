namespace Halvex.Engine;

/// What came of reading a saved file. A locked one is there, and may be sound, but cannot be read now.
public enum FileState { Loaded, Missing, Damaged, Locked }
