namespace Halvex.Game;

/// Builds the base up with its level. The level is kept as a height that falls from 0.05, nothing built, to -0.05, all of it.
public class BaseManagerView : Component
{
    const float EmptyHeight = 0.05f;

    /// Drawn as a dark plan where it is not built yet.
    public MeshRenderer lighthouse;
    public Transform flag;
    public Transform mappointflag;

    float value_height_base = EmptyHeight;
    float? _value_height;
    List<BaseObjectView> levels_objects;
    List<PointFlag> pointsFlags;

    /// The height that a level stands for.
    public static float HeightOf(int level) =>
        Math.Clamp(level, 0, MetalBase.FullLevel) * -0.1f / MetalBase.FullLevel + EmptyHeight;

    public void LoadData(int level) => (value_height_base, _value_height) = (HeightOf(level), null);

    protected override void OnCreated() =>
        (levels_objects, pointsFlags) = (GetAllInChildren<BaseObjectView>(), mappointflag.GetAllInChildren<PointFlag>());

    /// Props are made for a camera among them; this one is far off, and must still see them whole.
    protected override void OnStarted()
    {
        foreach (var part in GetAllInChildren<MeshRenderer>(includeOff: true)) part.FarFrom = part.MaxDistance = float.MaxValue;
    }

    protected override void OnAfterFrame()
    {
        if (_value_height == value_height_base) return;
        float height = (_value_height = value_height_base).Value;
        lighthouse.Material.SetFloat("_AlturaNegro", height);
        levels_objects.ForEach(group => group.Build(group.CheckValueHeight(height)));

        flag.Object.IsOn = MetalBase.Metal > 0;
        if (pointsFlags.Find(point => height >= point.value_view) is not { } place) return;
        flag.SetParent(place.Transform);
        flag.LocalPosition = Vector3.Zero;
    }
}
