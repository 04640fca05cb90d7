namespace Halvex.Engine;

/// Something shared: copies of an object point to the same one. A class with a method
/// "static T Read(ContentFile)" is loaded through that.
public abstract class Resource
{
    /// The last part of its path.
    public string Name { get; set; } = "";

    public override string ToString() => $"{Name} ({GetType().Name})";
}
