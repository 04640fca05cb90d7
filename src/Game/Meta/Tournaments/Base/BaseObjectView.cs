namespace Halvex.Game;

/// A part of the base that stands from some height on, in place of what lay there before.
public class BaseObjectView : Component
{
    /// A level's height comes out a hair off the number that a scene writes for it.
    const float Rounding = 1e-6f;

    public float value_view;
    public List<SceneObject> objectsVisible = [];
    public List<SceneObject> objectsHide = [];

    public bool CheckValueHeight(float height) => height <= value_view + Rounding;

    public void Build(bool isBuilt)
    {
        objectsVisible.ForEach(part => part.IsOn = isBuilt);
        objectsHide.ForEach(part => part.IsOn = !isBuilt);
    }
}
