namespace Halvex.Game;

/// Builds the base up with its level. The level is kept as a height that falls from 0.05, nothing built, to -0.05, all of it.
public class BaseManagerView : Component
{
    const float EmptyHeight = 0.05f;

    /// The lighthouse's, which is drawn dark where it is not built yet.
    public Material materialBase;
    public List<BaseObjectView> levels_objects = [];
    public Transform flag;
    public Transform mappointflag;

    float value_height_base = EmptyHeight;
    float? _value_height;
    List<PointFlag> pointsFlags;

    /// The height that a level stands for.
    public static float HeightOf(int level) => Math.Clamp(level, 0, MetalBase.FullLevel) * -0.1f / MetalBase.FullLevel + EmptyHeight;

    public void LoadData(int level) => (value_height_base, _value_height) = (HeightOf(level), null);

    protected override void OnCreated() => pointsFlags = mappointflag.GetAllInChildren<PointFlag>();

    protected override void OnAfterFrame()
    {
        if (_value_height == value_height_base) return;
        float height = (_value_height = value_height_base).Value;
        materialBase.SetFloat("_AlturaNegro", height);
        levels_objects.ForEach(group => group.Build(group.CheckValueHeight(height)));

        flag.Object.IsOn = MetalBase.Metal > 0;
        if (pointsFlags.Find(point => height >= point.value_view) is not { } place) return;
        flag.SetParent(place.Transform);
        flag.LocalPosition = Vector3.Zero;
    }
}
