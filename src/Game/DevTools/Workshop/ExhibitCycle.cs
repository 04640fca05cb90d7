namespace Halvex.Game;

/// Shows one of its children at a time, and the next one at a press of its button.
public class ExhibitCycle : Component
{
    public Button button;

    int shown;

    public void Next()
    {
        shown = (shown + 1) % Transform.Children.Count;
        Show();
    }

    protected override void OnCreated() => Show();

    void Show()
    {
        for (int i = 0; i < Transform.Children.Count; i++) Transform.Children[i].Object.IsOn = i == shown;
        button.Text = Transform.Children[shown].Name.ToUpperInvariant();
    }
}
