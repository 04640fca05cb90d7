namespace Halvex.Game;

/// Hears the marks of a card's turning clip: 1 to 4 light its effects, 5 says that the card has landed.
public class cardopenevents : Component
{
    public List<SceneObject> particles1 = [], particles2 = [], particles3 = [], particles4 = [];
    public CartaUI? mycartaui;

    public void cardopen(int idevent)
    {
        List<SceneObject>[] stages = [particles1, particles2, particles3, particles4];
        stages.ElementAtOrDefault(idevent - 1)?.ForEach(effect => effect.IsOn = true);
        mycartaui?.cardopenEvent(idevent);
    }

    public void hideCard() => Object.IsOn = false;
}
