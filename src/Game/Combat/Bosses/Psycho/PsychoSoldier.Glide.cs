namespace Halvex.Game;

// He follows a path that he is given, and then glides from cover to cover in an order of his own.
public partial class PsychoSoldier
{
    const float SlowestGlide = 0.5f;
    const float RestAfterPath = 2;
    const float RestAfterPattern = 3;

    public float Speed = 2;

    /// How fast he gains and loses speed.
    public float Acc = 1;

    /// He gains speed until that share of his way, and loses it after this one.
    public float acc_t = 0.25f, decc_t = 0.75f;

    public List<CoberturaEnemy> CoversToMove = [];

    /// How many covers he visits before he rests; the second is excluded.
    public int MovePatternMinCovers = 3, MovePatternMaxCovers = 6;

    /// The path under way, as a soldier keeps it; empty while he glides between covers.
    public List<Vector3> waypoints_bezier = [];
    public List<float> normalizedtime = [];
    public float distance, actualtime, totaltime = 1;

    readonly List<CoberturaEnemy> movement_pattern = [];
    Vector3 actualpos;
    float actualspeed, actualdistance;
    int cover_id;

    public CoberturaEnemy? CurrentCover { get; private set; }

    IEnumerator movement_update()
    {
        actualpos = tr.Position;
        while (!IsOver)
        {
            if (waypoints_bezier.Count > 0)
            {
                FollowPath();
                if (actualtime >= totaltime)
                {
                    waypoints_bezier = [];
                    generate_movement_pattern();
                    yield return Wait.Seconds(RestAfterPath);
                }
            }
            else if (canMove() && cover_id < movement_pattern.Count && Glide())
            {
                yield return Wait.Seconds(RestAfterPattern);
                generate_movement_pattern();
            }

            if (Player is { } player) tr.LookAt(player.Position.WithY(tr.Position.Y));
            yield return null;
        }
    }

    void FollowPath()
    {
        actualtime += Time.Delta;
        float share = totaltime > 0 ? actualtime / totaltime : 1;
        Vector3 point = Bezier.GetPositionInternal(waypoints_bezier, normalizedtime, share);
        actualpos = Vector3.Mix(actualpos, point, 5 * Time.Delta);
        tr.Position = actualpos;
        Lean(MathF.Sign(point.X - actualpos.X), 0.7f);
    }

    /// True at the end of a pattern.
    bool Glide()
    {
        var next = movement_pattern[cover_id];
        float share = distance > 0 ? actualdistance / distance : 1;
        Vector3 before = tr.Position;
        tr.Position = Vector3.Lerp(actualpos, next.Transform.Position, Maths.Clamp01(share));

        float side = tr.Position.X >= before.X ? 1 : -1;
        Lean(Math.Clamp(side * actualspeed / Speed, -1, 1), 0.7f);
        if (share < acc_t) actualspeed = MathF.Min(actualspeed + Acc * Time.Delta, Speed);
        else if (share > decc_t) actualspeed = MathF.Max(actualspeed - Acc * Time.Delta, SlowestGlide);
        actualdistance += actualspeed * Time.Delta;
        if (share < 0.95f) return false;

        if (++cover_id == movement_pattern.Count) return true;
        HeadFor(movement_pattern[cover_id]);
        return false;
    }

    void generate_movement_pattern()
    {
        (cover_id, actualspeed) = (0, 0);
        movement_pattern.Clear();
        movement_pattern.AddRange(CoversToMove);
        MiscUtils.Shuffle(movement_pattern);
        if (movement_pattern.Count == 0) return;

        if (movement_pattern.Count > 1 && movement_pattern[0] == CurrentCover)
        {
            int other = Random.Range(1, movement_pattern.Count);
            (movement_pattern[0], movement_pattern[other]) = (movement_pattern[other], movement_pattern[0]);
        }
        int count = Random.Range(MovePatternMinCovers, MovePatternMaxCovers);
        if (count < movement_pattern.Count) movement_pattern.RemoveRange(count, movement_pattern.Count - count);
        HeadFor(movement_pattern[0]);
    }

    void HeadFor(CoberturaEnemy cover)
    {
        CurrentCover = cover;
        actualpos = tr.Position;
        actualdistance = 0;
        distance = (cover.Transform.Position - actualpos).Flat.Length();
    }

    /// Tilts him to the side that he moves to.
    void Lean(float side, float share) =>
        Anim.SetFloat("input", Maths.Lerp(Anim.GetFloat("input"), side, PerFrame.Share(share)));
}
