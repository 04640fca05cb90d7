/*
 * Places its row anew after each frame from its sibling index, so whoever reorders the siblings
 * need not move them. UpdateUI only fills in the texts, the flag and the player's highlight.
 */
namespace Halvex.Game;

/// One row of the rival rank. Its order among its siblings is its place, the last one on top; it slides when that changes.
public class CanvasRivalRankUserItem : Component
{
    const float Pitch = 25, MovingScale = 1.1f;
    const int TopIndex = RivalRankUtils.numbots + 1;

    /// Where the first place rests.
    public Transform refTr;
    public Label UserPos, UserName, UserCrowns;
    public Image UserCountry;
    public SceneObject bg_selected;
    public SceneObject[] stars = [];
    public float timeduration = 1.5f;

    int lastposition = -1;
    float countertime;

    public void UpdateUI(bool isplayer, string nameu, string country, int puntos)
    {
        (UserName.Text, UserName.Color) = (nameu, isplayer ? Palette.Named("amarillo") : Palette.PaleBlue);
        UserCrowns.SetNumber(puntos);
        UserCountry.ShowFlag(country);
        bg_selected.IsOn = isplayer;
    }

    protected override void OnAfterFrame()
    {
        int index = Transform.SiblingIndex;
        // Time adds up only while the index differs from the resting one. The first frame, with
        // -1, takes its place at once without sliding.
        countertime = index == lastposition ? 0 : countertime + Time.Delta;
        if (lastposition < 0 || countertime >= timeduration) (lastposition, countertime) = (index, 0);

        // Halfway from index 4 to 6 this gives 5, which lies 5 rows or 125 units below the first
        // place.
        float shown = Maths.Lerp(lastposition, index, countertime / timeduration);
        Transform.LocalPosition = refTr.LocalPosition - new Vector3(0, Pitch * (TopIndex - shown), 0);
        Transform.LocalScale = new(countertime > 0 && bg_selected.IsOn ? MovingScale : 1);

        // Index 10 is place 1 and index 1 is place 10.
        int place = TopIndex - index + 1;
        UserPos.SetNumber(place);
        for (int medal = 0; medal < stars.Length; medal++) stars[medal].IsOn = place == medal + 1;
    }
}
