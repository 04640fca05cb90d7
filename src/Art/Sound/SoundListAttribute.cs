namespace Halvex.Art;

/// Marks the private static method in which a file of recipes gives its sounds their names, groups and loudness.
[AttributeUsage(AttributeTargets.Method)]
sealed class SoundListAttribute : Attribute;
