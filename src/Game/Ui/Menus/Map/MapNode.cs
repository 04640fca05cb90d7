namespace Halvex.Game;

/// A mark on the map behind which a mission stands.
public abstract class MapNode : Component
{
    const float ArcDegreesPerSecond = 15;

    public SceneObject glow_destacado;

    /// The arcs that turn round a mission to play.
    public SceneObject active_obj;

    protected CanvasUIMissions mycanvasmissions;
    protected bool isselected;

    public MissionData missionData { get; protected set; }

    public string missionstring => missionData.MissionString;

    public abstract bool isActivePlay { get; }

    /// What the start panel shows.
    public abstract MissionConfigData Header { get; }

    /// Who must play it with what; nobody where the choice is the player's.
    public virtual (DataCharacter? Character, DataWeapon? Weapon) Imposed => (null, null);

    protected abstract string Condition { get; }

    public void OnPointerClick()
    {
        // Enter then belongs to the start button, not to this node again.
        Ui.RestFocus(Get<Button>()!);
        if (!isActivePlay) MenuRoutes.ToastText(Condition);
        else if (isselected) mycanvasmissions.DeSelectMission();
        else mycanvasmissions.SelectMission(this);
    }

    public void ForceSelectThis() => mycanvasmissions.ForceSelectActualMission(this);

    protected override void OnFrame()
    {
        if (active_obj.IsOn) active_obj.Transform.Rotate(new(0, 0, -ArcDegreesPerSecond * Time.UnscaledDelta));
    }

    protected void ShowSelected(bool isSelected) => glow_destacado.IsOn = isselected = isSelected;

    protected static bool HasCardNearUpgrade(IEnumerable<int> cards) =>
        cards.Select(LoadCartas.FindCard).OfType<DataCard>().Any(IsNearUpgrade);

    static bool IsNearUpgrade(DataCard card)
    {
        const float NearlyEnough = 0.6f;
        return card.categoria == DataCard._categoria.carta_habilidad
            && LoadCartas.GetCombinedDataCard(card) is { num_cards_needed_thislevel: > 0, IsReadyToUpgrade: false } record
            && record.num_cards_actual_thislevel >= NearlyEnough * record.num_cards_needed_thislevel;
    }
}
