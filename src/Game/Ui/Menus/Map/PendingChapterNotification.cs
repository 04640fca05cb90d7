namespace Halvex.Game;

/// The chapter that the map last found waiting, by its place in the list, and the local time at which it opens.
public record PendingChapterNotification(int Ch, DateTime UnlockTime);
