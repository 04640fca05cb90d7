/*
 * Each frame OnFrame compares the boss's damage with NextChangeAt, then the current wave with the
 * changes already made, and has ChangeCoverFor try one step of tourpath_list. ChangeCover takes
 * that step: it raises id_last_change, then gives the soldier a route and a single preferred
 * cover. Nothing happens until myenemy is set, as Activar does, and he is active and alive.
 */
namespace Halvex.Game;

/// Sends a boss soldier along a route to his next cover each time he has lost another share of his health.
public class BossEnemyTournament : Component
{
    /// One change of cover.
    public class tourpathtr
    {
        public List<Transform> pathtr = [];
        public CoberturaEnemy? cover;
        public bool TeleportToFirstPoint;
        public bool ForceToReachTheCover = true;

        /// Above 0, the next change follows after this much more damage.
        public float Damage;
    }

    public EnemyController myenemy;
    public List<tourpathtr> tourpath_list = [];
    public int id_last_change;

    /// His first cover, then one for each change.
    public List<CoberturaEnemy> covers = [];

    float? damageOfNextChange;

    /// <summary>
    /// Evenly spread unless the last change set its own threshold: with 3 changes and a
    /// damage_objetive of 400 they fall due at 100, 200 and 300.
    /// </summary>
    float NextChangeAt => damageOfNextChange ?? myenemy.damage_objetive * (id_last_change + 1) / (tourpath_list.Count + 1);

    public void Activar(EnemyController myenemycontroller)
    {
        myenemy = myenemycontroller;
        myenemy.isActivoToShooting = true;
        covers = myenemy.coversPreferentes;
        myenemy.coversPreferentes = [.. covers.Take(1)];
    }

    public void AddCoverChange(tourpathtr path)
    {
        tourpath_list.Add(path);
        if (path.cover != null) covers = [.. covers, path.cover];
    }

    protected override void OnFrame()
    {
        if (myenemy is not { isActivo: true, isDead: false } || SceneController.instance.Live is not { isPaused: false } mission)
            return;
        int wave = mission.id_oleada_actual;
        // Damage is asked first. Otherwise he is owed one change per wave since OleadaNacimiento:
        // born in wave 1 and now in wave 3, he should have made two.
        if (myenemy.damage >= NextChangeAt) ChangeCoverFor("Damage", wave);
        else if (id_last_change < wave - myenemy.OleadaNacimiento) ChangeCoverFor("Oleada", wave);
    }

    void ChangeCoverFor(string reason, int wave)
    {
        int last = id_last_change;
        ChangeCover(forced: false);
        // ChangeCover may refuse, for instance while he walks, so only a raised counter is logged.
        if (id_last_change > last)
            Log.Info($"Cambio Pos Boss Per {reason}!     Oleada Actual: {wave}  idultimaoleada:{last}");
    }

    public void ChangeCover(bool forced)
    {
        if (myenemy is not { isDead: false } || id_last_change >= tourpath_list.Count || (!forced && myenemy.IsWalking)) return;
        var change = tourpath_list[id_last_change++];
        damageOfNextChange = change.Damage > 0 ? myenemy.damage + change.Damage : null;

        // The counter is already raised, so the first change reads covers[1]; covers[0] is where
        // he began.
        var cover = change.cover ?? covers.ElementAtOrDefault(id_last_change);
        // The step stays used up, and its damage threshold set, though he does not move.
        if (cover != null && cover == myenemy.cover_Actual) return;

        List<Transform> route = [.. change.pathtr];
        if (!change.TeleportToFirstPoint) route.Insert(0, myenemy.Transform);
        if (change.ForceToReachTheCover && cover != null && route.LastOrDefault() != cover.Transform) route.Add(cover.Transform);

        myenemy.Get<Art.Person>()?.LoseHat(-myenemy.Transform.Forward);
        myenemy.Shout();
        myenemy.LeaveCover();
        myenemy.InitialPath = route;
        myenemy.coversPreferentes = cover == null ? [] : [cover];
        myenemy.ResetToinitialParameters();
        myenemy.RecalculateInitialPath();
    }
}
