namespace Halvex.Game;

/// Writes the session record into the progress store, and reads it from there or from a cloud copy.
public static class GameSessionUtils
{
    public const string TIMESTAMP_SESSION_KEY = nameof(TIMESTAMP_SESSION_KEY);
    public const string DEVICENAME_SESSION_KEY = nameof(DEVICENAME_SESSION_KEY);
    public const string DEVICEID_SESSION_KEY = nameof(DEVICEID_SESSION_KEY);

    public static string GetCurrentDeviceName() => Device.Name;

    public static string GetCurrentDeviceID() => Device.Id;

    public static void InitSession()
    {
        Log.Info("[GameSessionUtils:RenewSession]Init game session");
        RenewSession();
    }

    public static void RenewSession()
    {
        var session = new GameSession();
        // Whoever has quit holds no other device up.
        SavedData.SaveLong(TIMESTAMP_SESSION_KEY, App.IsQuitting ? 0 : session.TimeStamp);
        SavedData.SaveString(DEVICENAME_SESSION_KEY, session.DeviceName);
        SavedData.SaveString(DEVICEID_SESSION_KEY, session.DeviceId);
    }

    /// The stored session; what it lacks is filled in from this device.
    public static GameSession GetLastSession()
    {
        var here = new GameSession();
        return new GameSession(
            SavedData.LoadLong(TIMESTAMP_SESSION_KEY, here.TimeStamp),
            SavedData.LoadString(DEVICENAME_SESSION_KEY, here.DeviceName),
            SavedData.LoadString(DEVICEID_SESSION_KEY, here.DeviceId));
    }

    public static GameSession? GetSessionFromData(List<SavedDataTuple> list)
    {
        return long.TryParse(Text(TIMESTAMP_SESSION_KEY), out long time)
            ? new GameSession(time, Text(DEVICENAME_SESSION_KEY), Text(DEVICEID_SESSION_KEY))
            : null;

        string Text(string key) => SavedDataTupleHelpers.LoadString(key, "", list);
    }

    public static void EndSession()
    {
        SavedData.RemoveData(TIMESTAMP_SESSION_KEY);
        SavedData.RemoveData(DEVICENAME_SESSION_KEY);
        SavedData.RemoveData(DEVICEID_SESSION_KEY);
    }
}
