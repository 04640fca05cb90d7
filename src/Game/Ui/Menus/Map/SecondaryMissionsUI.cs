/*
 * Shows a side line by the mission at which the player stands in it. Place hands the line to
 * SetSecondaryMissions, which moves the position past won missions and ends in one of three looks:
 * completed, playable or locked. Each look goes through Show, which clears the marks, and only
 * then switches on its own. currentMission is set only during that walk and decides whether the
 * node can be played; Refresh updates just the selection and the arcs.
 */
namespace Halvex.Game;

/// A side line on a chapter's card: whose it is, how far the player has come in it, and the mission that is next.
public class SecondaryMissionsUI : MapNode
{
    const float DimAlpha = 0.5f;

    public Group mycanvas;
    public Slab circle;

    /// By the line's hero: assault, sniper, bazooka, drone.
    public List<Picture> icons = [];
    public Label CompletionText;
    public SceneObject newspecial_obj;
    public SceneObject replayed_obj;
    public SceneObject icon_cardnearupgrade;

    SecondaryMissions missionsCatalogue;
    SecondaryMissionData? currentMission;
    /// <summary>
    /// An empty header until ShowNext fills it. missionData is set there as well, so missionstring
    /// can be read only after that.
    /// </summary>
    MissionConfigData missionconfigData = new();

    public override bool isActivePlay => currentMission != null;
    public override MissionConfigData Header => missionconfigData;
    public override (DataCharacter?, DataWeapon?) Imposed => (currentMission?.Character, currentMission?.Weapon);

    protected override string Condition
    {
        get
        {
            // Has to come first: a completed line stands one past its last mission, where the
            // lookup below would find no entry.
            if (replayed_obj.IsOn) return LoadLanguage.gettext("COMPLETED");
            string gate = missionsCatalogue.IsCatalogueUnlocked()
                ? missionsCatalogue.missions[missionsCatalogue.CurrentMission()].MissionToBeat : missionsCatalogue.MissionToBeat;
            return Campaign.Condition(gate);
        }
    }

    public void Place(SecondaryMissions line, CanvasUIMissions map)
    {
        mycanvasmissions = map;
        Name = $"Side{line.chapter}_{line.id}";
        Object.IsOn = true;
        SetSecondaryMissions(line);
    }

    /// Walks past what has been won, and stops where a lock or a mission to play stands.
    public void SetSecondaryMissions(SecondaryMissions sms)
    {
        missionsCatalogue = sms;
        circle.Picture = icons[sms.GlobalMissionsType switch
        {
            MissionConfigData.list_skin_player.ChineseGirl => 1,
            MissionConfigData.list_skin_player.Ruso => 2,
            MissionConfigData.list_skin_player.HackerGirl => 3,
            _ => 0,
        }];

        currentMission = null;
        int position = 0, count = sms.missions.Count;
        if (sms.IsCatalogueUnlocked())
        {
            // Count itself is allowed and means completed. With 5 missions, a stored position of 1
            // and indices 1 and 2 won, the walk stops at 3, which reads 4/5 when playable and 3/5
            // when locked.
            position = Math.Clamp(sms.CurrentMission(), 0, count);
            while (position < count && Campaign.IsWon(sms.missions[position].MissionFile, hard: false)) position++;
            // Condition reads this position back to name the mission that has to be beaten.
            sms.SetMission(position);
            if (position < count && SecondaryMissionUtils.IsSecondaryMissionUnlocked(sms.missions[position]))
                currentMission = sms.missions[position];
        }

        // A line without missions has position and count both at 0, so it counts as completed.
        if (position == count) setCompleted();
        else if (currentMission != null) ShowNext(position);
        else lockContent(position);
    }

    public void setCompleted()
    {
        Show(DimAlpha, Palette.PaleBlue, missionsCatalogue.missions.Count);
        newspecial_obj.IsOn = replayed_obj.IsOn = true;
    }

    public void lockContent(int lastMission) => Show(DimAlpha, Palette.Disabled, lastMission);

    public void Refresh(MapNode? selected)
    {
        ShowSelected(this == selected);
        active_obj.IsOn = isActivePlay;
    }

    void ShowNext(int position)
    {
        Show(alpha: 1, Palette.PaleBlue, position + 1);
        active_obj.IsOn = newspecial_obj.IsOn = true;
        missionconfigData = MLoadMission.carga_mission_formenu(missionsCatalogue.BuildMissionPath(position));
        missionData = new() { MissionString = missionconfigData.missionstring, Scene = missionconfigData.scene };
        icon_cardnearupgrade.IsOn = HasCardNearUpgrade(missionconfigData.cards_potencialrewards);
    }

    void Show(float alpha, Color ring, int reached)
    {
        (mycanvas.Alpha, circle.Border) = (alpha, ring);
        CompletionText.Text = $"{reached}/{missionsCatalogue.missions.Count}";
        active_obj.IsOn = newspecial_obj.IsOn = replayed_obj.IsOn = icon_cardnearupgrade.IsOn = false;
    }
}
