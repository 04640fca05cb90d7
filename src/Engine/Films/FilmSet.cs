namespace Halvex.Engine;

/// The objects of the film that is showing. They are a small world beside the scene: they alone are drawn, they run on
/// real time, they have no colliders, and neither world finds the other's objects.
static class FilmSet
{
    /// The music goes on while a slow frame is drawn, and the film with it; only after a stall does it lag behind.
    const float LongestFrame = 1;

    static Transform? root;
    static double now;
    static float delta;

    public static bool IsShowing => root is not null;

    /// The sounds of a film wait until its first picture has been drawn, which may take seconds.
    public static bool IsSilent => IsShowing && now == 0;

    /// Code of the film is running, or its picture is being drawn.
    public static bool IsActing { get; private set; }

    public static bool Holds(Entity entity) => root is not null && ReferenceEquals(entity.Transform.Root, root);

    /// The objects hang dormant under the holder.
    public static void Raise(SceneObject holder)
    {
        root?.Object.Destroy();
        GpuResource.EndScene(comesAgain: false);
        (root, now, delta) = (holder.Transform, 0, 0);
        root.Attach(null, isInScene: true);
        holder.Settle();
    }

    public static void Strike(SceneObject holder)
    {
        holder.Destroy();
        if (ReferenceEquals(root, holder.Transform)) root = null;
    }

    public static void Advance()
    {
        // The frame that lies behind the first step has made the first picture, and is no part of the film.
        delta = IsSilent ? Time.UnscaledDelta : MathF.Min(Time.RealDelta, LongestFrame);
        now += delta;
    }

    public readonly ref struct Acting
    {
        readonly bool wasActing = IsActing;
        readonly (double Now, float Delta) game = (Time.ExactNow, Time.Delta);

        /// Until it is disposed, game time is the film's.
        public Acting()
        {
            IsActing = IsShowing;
            if (IsActing) (Time.ExactNow, Time.Delta) = (now, delta);
        }

        public void Dispose() => (IsActing, (Time.ExactNow, Time.Delta)) = (wasActing, game);
    }
}
