namespace Halvex.Game;

/// The boost that the start panel offers: one of three, in force for some minutes after a video.
public static class TimedBoost
{
    public enum Kind { None, Damage, Ammo, Capacity }

    const string KindKey = "id_event";
    const string AcceptedKey = "event_active";
    const string StartKey = "start_event";
    const string EndKey = "end_event";

    public static Kind Offered => Prefs.GetInt(KindKey, -1) is var id and >= 1 and <= 3 ? (Kind)id : Kind.None;

    public static bool IsAccepted => Prefs.GetInt(AcceptedKey, 0) > 0;

    public static TimeSpan Duration => TimeSpan.FromMinutes(Prefs.GetInt("events_moretime", 0) > 0 ? 10 : 2);

    public static TimeSpan Remaining => (StoredTime.Read(EndKey) - Clock.UtcNow) ?? TimeSpan.Zero;

    /// A clock that was set back before the start ends it too.
    public static bool IsRunning => IsAccepted && Remaining > TimeSpan.Zero && !(StoredTime.Read(StartKey) > Clock.UtcNow);

    public static void Accept()
    {
        if (Offered == Kind.None) return;

        StoredTime.Write(StartKey, Clock.UtcNow.AddSeconds(-1));
        StoredTime.Write(EndKey, Clock.UtcNow + Duration);
        Prefs.SetInt(AcceptedKey, 1);
        Prefs.Save();
        TeamFactor.Recalculate();
    }

    /// Ends the boost and offers another one.
    public static void DrawNext()
    {
        Korvane.ResetEvents();
        TeamFactor.Recalculate();
    }

    /// What skills and abilities already give may be more.
    public static void ApplyBenefits()
    {
        switch (IsRunning ? Offered : Kind.None)
        {
            case Kind.Damage:
                RaiseTo(10, ref TeamFactor.TeamFactorDamage);
                break;
            case Kind.Ammo:
                RaiseTo(3, ref TeamFactor.TeamFactorGamblitAmmo);
                break;
            case Kind.Capacity:
                RaiseTo(2, ref TeamFactor.TeamFactorextraclipbullets);
                RaiseTo(2, ref TeamFactor.TeamFactorDamage);
                RaiseTo(2, ref TeamFactor.TeamFactorInitialHealth);
                break;
        }
    }

    static void RaiseTo(float value, ref float factor) => factor = MathF.Max(factor, value);
}
