using System.Xml.Linq;

namespace Halvex.Game;

/// The one way in which the game reaches the disk. Whichever file is asked for, all that has changed goes with it:
/// progress, cards, preferences and side files count together or not at all.
public static class SavePoint
{
    /// What is written even if it has not changed, and what is done besides.
    [Flags]
    public enum Asked { Changes = 0, Progress = 1, ProgressWithCloud = 2, Cards = 4, CardsWithCloud = 8 }

    static Asked asked;
    static bool isHeld, isSaving;

    /// Makes the changes and then saves once, however many saves they ask for. False if the save failed.
    public static bool After(Action changes)
    {
        bool wasHeld = isHeld;
        isHeld = true;
        try
        {
            changes();
        }
        finally
        {
            isHeld = wasHeld;
        }
        return Save();
    }

    /// A save that is asked for from inside another one is dropped.
    public static bool Save(Asked more = Asked.Changes)
    {
        if (isSaving) return false;
        asked |= more;
        if (isHeld) return true;

        isSaving = true;
        try
        {
            return Write();
        }
        catch (Exception error)
        {
            Log.Error("ERROR al function saveAllData: " + error.Message);
            return false;
        }
        finally
        {
            (asked, isSaving) = (Asked.Changes, false);
        }
    }

    // The loading scene has perhaps not yet told the player about a damaged file, and changes nothing that must keep step.
    internal static void SavePreferences()
    {
        if (Scene.Name == introScript.SceneName) Prefs.SaveAlone();
        else Save();
    }

    static bool Wants(Asked any) => (asked & any) != 0;

    static bool Write()
    {
        // What is in memory beside a locked file is not the player's game, and must reach neither disk nor cloud.
        bool isOwnGame = SavedGames.LockedFile == null;
        bool isSent = isOwnGame && Wants(Asked.ProgressWithCloud | Asked.CardsWithCloud) && SavedGames.CanSendNow();
        XElement? cards = LoadCartas.ContentToSave(evenUnchanged: isSent || Wants(Asked.Cards | Asked.CardsWithCloud));
        // A save is known by its progress, so that is stamped anew whatever else has changed.
        bool haveOthersChanged = cards != null || SideFile.HasChanges;
        XElement? progress = SavedData.ContentToSave(
            evenUnchanged: haveOthersChanged || Wants(Asked.Progress | Asked.ProgressWithCloud), isSent);

        bool isWritten = isOwnGame && StorageUtils.WriteLocal(files =>
        {
            if (progress != null) SavedData.File.Put(files, progress);
            if (cards != null) LoadCartas.File.Put(files, cards);
            SideFile.PutChanged(files);
            Prefs.Put(files);
        });

        if (progress != null)
        {
            if (isOwnGame && Wants(Asked.Progress)) SavedData.File.BackUpIfDue(progress);
            SavedData.NoteSave(isWritten, tell: Wants(Asked.Progress) || !isWritten);
        }
        if (cards != null)
        {
            bool wereAsked = Wants(Asked.Cards | Asked.CardsWithCloud);
            if (isOwnGame && wereAsked) LoadCartas.File.BackUpIfDue(cards);
            LoadCartas.NoteSave(isWritten, tell: wereAsked);
        }
        if (isSent && progress != null && cards != null) SavedGames.Send(progress, cards);
        return isWritten;
    }
}
