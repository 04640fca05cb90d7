/*
 * Two routines drive the grenades: one copies GrenadePrefab into availableGrenades up to the
 * limit, the other picks the moment to throw. The second launches nothing itself: it notes the
 * ready grenades in potentialGrenades and starts the motion, which then calls OnAttack. A grenade
 * leaves availableGrenades when it explodes, through the callback set at its creation, or when
 * DropGrenades empties the list.
 */
namespace Halvex.Game;

// He calls grenades up out of the covers around, lets them hang in the air near him, and throws them one by one or together.
public partial class PsychoSoldier
{
    const float WreckTime = 0.5f;
    const float DroppedBlast = 0.5f;
    /// <summary>
    /// Counted by place in availableGrenades: the first goes off after 2 seconds, the second after
    /// 2.5, the third after 3. A skipped grenade leaves a gap.
    /// </summary>
    const float FirstDropFuse = 2, NextDropFuse = 0.5f;
    const int ThrowsAll = 2;

    public PsychicGrenade GrenadePrefab;

    /// How many he may have at once, thrown ones included.
    public int MaxGrenadesSpawns = 1;

    public float MinSpawnGrenadeFrequency = 4, MaxSpawnGrenadeFrequency = 8;

    /// Seconds between his decisions to throw.
    public float frequencyAttackMin = 1.5f, frequencyAttackMax = 3.5f;

    /// Single throws before he throws all at once; the second is excluded.
    public int minAttacks1 = 2, maxAttacks1 = 3;

    /// Where the grenades hang: in a square round him of twice this side, and so high.
    public float PsychicRadius = 5;
    public float ObjectsHeightOffset = 2;

    /// Each time after so many rounds of places they lie round his covers instead.
    public int HelpSpawn = 5;

    /// Before he throws all at once.
    public Clip? Outburst;

    /// <summary>
    /// Filled in TakeOver with free covers that are not among CoversToMove. While it is empty, no
    /// grenade is called up.
    /// </summary>
    public List<CoberturaEnemy> CoversToSpawn = [];
    public bool spawn = true;

    readonly List<PsychicGrenade> availableGrenades = [];
    /// <summary>
    /// Filled at the decision to throw and read later by OnAttack, so an entry may have exploded or
    /// been thrown by then.
    /// </summary>
    readonly List<PsychicGrenade> potentialGrenades = [];
    List<Vector3> grenadesPositions = [];
    int attack_id, attacks1, currentSpawn;

    public IReadOnlyList<PsychicGrenade> Grenades => availableGrenades;

    /// Called by his motions: 2 throws every grenade that is ready, anything else one of them.
    public void OnAttack(int attack_type)
    {
        if (IsOver) return;
        if (attack_type == ThrowsAll)
        {
            foreach (var grenade in availableGrenades)
                if (IsReadyToThrow(grenade)) launchGrande(grenade);
        }
        else if (potentialGrenades.Count > 0 && Random.Pick(potentialGrenades).Live is { IsThrown: false } one)
        {
            launchGrande(one);
        }
        // Runs even when nothing was thrown: while isAttacking is set, canMove and canSpawn both
        // refuse.
        StartRoutine(raiseDownisAttackingFlag(1));
    }

    static bool IsReadyToThrow(PsychicGrenade grenade) =>
        !grenade.IsThrown && (grenade.Grenade.InScene || grenade.t <= PsychicGrenade.LinkTime);

    IEnumerator raiseDownisAttackingFlag(float time)
    {
        yield return Wait.Seconds(time);
        isAttacking = false;
    }

    IEnumerator attack_update()
    {
        StartSeries();
        while (true)
        {
            yield return Wait.Seconds(Random.Range(frequencyAttackMin, frequencyAttackMax));
            if (IsOver) yield break;

            potentialGrenades.Clear();
            foreach (var grenade in availableGrenades)
                if (IsReadyToThrow(grenade)) potentialGrenades.Add(grenade);
            if (potentialGrenades.Count == 0) continue;

            isAttacking = true;
            // With attacks1 at 2, an attack_id of 0 and then 1 gives single throws, and 2 throws
            // all and starts a new series. A lone grenade is a single throw even past that, so
            // throwing all waits until two are ready.
            bool isSingle = potentialGrenades.Count == 1 || attack_id < attacks1;
            if (isSingle) attack_id++;
            else StartSeries();
            if (!isSingle) Sound.PlayAt(Outburst, tr.Position);
            // The animator gets 0 or 1 here; the 2 that OnAttack looks for comes with the motion's
            // call.
            Anim.SetFloat("attack_type", isSingle ? 0 : 1);
            Anim.SetTrigger("attack");
        }
    }

    void StartSeries() => (attack_id, attacks1) = (0, Random.Range(minAttacks1, maxAttacks1));

    void launchGrande(PsychicGrenade grenade)
    {
        // A grenade can count as ready before it is in the scene, so it is activated here before
        // the launch.
        if (!grenade.Grenade.InScene)
        {
            grenade.StopAllRoutines();
            grenade.Grenade.ActivationButDontExplode();
        }

        var player = myscenecontroller.myplayercontrol.Transform;
        Vector3 way = (player.Position - tr.Position).Normalized;
        grenade.Rotation.Speed = Vector3.Cross(way, grenade.Rotation.Transform.Up) * grenade.RotationSpeed;
        grenade.LetGo();
        grenade.Grenade.Launching();
        grenade.StartExplosionChecking(player);
    }

    IEnumerator spawnGrenade_update()
    {
        GeneratePositions();
        while (true)
        {
            yield return Wait.Seconds(Random.Range(MinSpawnGrenadeFrequency, MaxSpawnGrenadeFrequency));
            if (IsOver) yield break;
            // Thrown grenades fill a slot until they explode. A refused try costs a whole new
            // wait.
            if (canSpawn() && availableGrenades.Count < MaxGrenadesSpawns && CoversToSpawn.Count > 0) CallUpGrenade();
        }
    }

    void CallUpGrenade()
    {
        if (grenadesPositions.Count == 0) GeneratePositions();
        Vector3 place = grenadesPositions[^1];
        grenadesPositions.RemoveAt(grenadesPositions.Count - 1);

        Anim.SetTrigger("spawn");
        var grenade = GrenadePrefab.Copy(Random.Pick(CoversToSpawn).Transform.Position, Quaternion.Identity);
        Vector3 side = Random.OnUnitSphere;
        grenade.BeamConnector = Root.Live ?? tr;
        // The absolute value keeps the height between 1 and 3: a side.Y of -0.5 gives 2.
        grenade.BeamConnectorOffset = new Vector3(2 * side.X, MathF.Abs(2 * side.Y) + 1, 2 * side.Z);
        grenade.Object.IsOn = true;
        grenade.Grenade.OnExplode_Callback = Grenade_OnExplode;
        grenade.Spawn(place);
        availableGrenades.Add(grenade);
    }

    void GeneratePositions()
    {
        // With HelpSpawn at 5, the fifth call uses the covers and the count starts over. Without
        // covers it runs on past 5, and the next call that finds some uses them.
        bool isRoundCovers = ++currentSpawn >= HelpSpawn && CoversToMove.Count > 0;
        if (isRoundCovers) currentSpawn = 0;

        Vector3 centre = isRoundCovers ? MiddleOfCovers() : tr.Position;
        var square = new Rect(centre.X - PsychicRadius, centre.Z - PsychicRadius, 2 * PsychicRadius, 2 * PsychicRadius);
        Vector3 above = centre + Vector3.Up * ObjectsHeightOffset;
        float room = GrenadePrefab.Grenade.radioExpansion;
        grenadesPositions = isRoundCovers
            ? PoissonDiskGenerator.GeneratePoisson(square, room, above, MaxGrenadesSpawns)
            : PoissonDiskGenerator.GeneratePoisson(square, room, above.Y, MaxGrenadesSpawns);
    }

    Vector3 MiddleOfCovers()
    {
        Vector3 sum = Vector3.Zero;
        foreach (var cover in CoversToMove) sum += cover.Transform.Position;
        return sum / CoversToMove.Count;
    }

    void Grenade_OnExplode()
    {
        // The callback does not say which grenade exploded, so the first one flagged is taken.
        int index = availableGrenades.FindIndex(grenade => grenade.Grenade.isExplotada);
        // A thrown grenade keeps its callback after DropGrenades has emptied the list, so its
        // blast may find nothing here.
        if (index < 0) return;
        var exploded = availableGrenades[index];
        availableGrenades.RemoveAt(index);
        exploded.Beam.Live?.IsOn = false;
        exploded.Grenade.OnExplode_Callback = null;
        exploded.Object.Destroy(WreckTime);
    }

    /// They fall and go off one after another, too weakly to hurt anybody. Those already thrown fly on.
    void DropGrenades()
    {
        for (int i = 0; i < availableGrenades.Count; i++)
        {
            if (availableGrenades[i].Live is not { } grenade) continue;
            grenade.MarkedForDestruction = true;
            grenade.Beam.Live?.IsOn = false;
            if (grenade.IsThrown) continue;

            float fuse = FirstDropFuse + NextDropFuse * i;
            grenade.StopAllRoutines();
            grenade.Grenade.OnExplode_Callback = null;
            grenade.Grenade.radioExpansion = DroppedBlast;
            grenade.Grenade.Explode(fuse, explotadaporplayer: false);
            grenade.Object.Destroy(fuse + WreckTime);
            grenade.Enabled = grenade.FlyBehavior.Enabled = grenade.Rotation.Enabled = false;
            if (grenade.Grenade.AttachedRb is not { } body) continue;
            // A solid collider and a body moved by physics let it drop and land.
            grenade.GrenadeCollider.IsTrigger = false;
            body.IsKinematic = false;
        }
        // Frees the slots at once, though the fallen grenades have yet to go off. A second call
        // finds nothing to drop.
        availableGrenades.Clear();
        potentialGrenades.Clear();
    }
}
