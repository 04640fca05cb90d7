namespace Halvex.Art;

/// Meshes that are made once on this machine and shared by all who show them.
static class SharedMeshes
{
    /// The name must hold all that the mesh depends on. The class in which `make` is written counts as its maker.
    /// Any thread may ask.
    public static Mesh Get(IEnumerable<object> name, Func<Mesh> make) =>
        SceneArt.Mesh(new ArtKey(make.Method.DeclaringType!, ArtName.Of(name)), make);
}
