namespace Halvex.Game;

/// How strong the rivals of a league are.
public class LeagueDayTable
{
    /// Ranges are lower bound, and upper bound excluded.
    public class Band
    {
        public int[] min = [];
        public int[] max = [];

        /// The numbers of periods that a rival may play; one is drawn.
        public int[] r = [];

        public int DrawTarget() => Random.Range(max[0], max[1]);
    }

    /// The second is the share of rivals in "r2" and "r3" together, the third the share in "r3".
    public float[] p = [];
    public Band r1;
    public Band r2;
    public Band r3;

    /// The band of a rival at this share of the field, counted from the top.
    public (string Name, Band Band) BandAt(float share) => share <= p[2] ? ("r3", r3) : share <= p[1] ? ("r2", r2) : ("r1", r1);
}
