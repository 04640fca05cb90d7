namespace Halvex.Game;

/// Asks before one saved game replaces another: shows both, and marks the more recent.
public class ReplaceSaveDialog : DialogModal
{
    public GameStateUI current;
    public GameStateUI newState;
    public Label CurrentText;
    public Label NewText;
    public SceneObject current_mostrecent_obj;
    public SceneObject new_mostrecent_obj;

    public void SetSaveProgress(List<SavedDataTuple> currentProgress, List<SavedDataTuple> newProgress)
    {
        current.SetProgress(currentProgress);
        newState.SetProgress(newProgress);

        // With a date missing both comparisons are false, and neither is marked.
        var currentDate = SavedData.GetSaveGameDate(currentProgress);
        var newDate = SavedData.GetSaveGameDate(newProgress);
        current_mostrecent_obj.IsOn = currentDate >= newDate;
        new_mostrecent_obj.IsOn = currentDate < newDate;
    }

    public void SetSaveCards(List<CombinedDataCards> currentCards, List<CombinedDataCards> newCards)
    {
        current.SetCards(currentCards);
        newState.SetCards(newCards);
    }

    public void SetTextDesciptions(string text1, string text2)
    {
        CurrentText.Text = text1;
        NewText.Text = text2;
    }

    protected override void OnShow() => Metricas.AddUIInteraction("ReplaceSaveDialog", Korvane.currentScreen.ToString(), "show");
}
