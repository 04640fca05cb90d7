namespace Halvex.Art;

/// Sets the children that were written at height 0 down on the terrain, so that nobody has to look heights up.
public class Grounded : Component
{
    protected override void OnCreated()
    {
        if (Scene.Find<Terrain>() is not { } terrain) return;
        foreach (var child in Transform.Children)
        {
            // A prop would move under the bake's feet; those that need it are rooted by themselves.
            if (child.LocalPosition.Y != 0 || child.GetInChildren<Prop>() != null) continue;
            child.Position = child.Position.WithY(terrain.HeightAt(child.Position));
        }
    }
}
