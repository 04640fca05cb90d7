/*
 * Carries a player's report by mail, with his saved files sent ahead if asked. Problem and
 * Suggestion make a ticket with a stamped Name; UploadThenMail posts the files under that name,
 * waits for the answer and then calls OpenMail. The name is what ties the mail to the files.
 */
namespace Halvex.Game;

/// A player's word to the makers: a mail to the setting "support_mail", and under the same name, if he likes, his saved files.
public record Ticket(string Name, string Subject, string Prompt)
{
    /// <summary>
    /// Passing either limit is enough for "p", and it outranks "c". Exactly 5000 gold with 100
    /// energy passes neither.
    /// </summary>
    const int RichFromGold = 5000, RichFromEnergy = 100;

    public static Ticket Problem() => new($"{Korvane.CONTROL_VERSION}_{Stamp()}", "Ticket Error", "Write here the problem");

    public static Ticket Suggestion() => new("t" + Stamp(), "Game Suggestions", "Tell us what you think...");

    /// Plenty, consumer, or neither.
    static string PlayerTag =>
        Korvane.gold() > RichFromGold || Korvane.player_energy > RichFromEnergy ? "p" : IAPManager.IsConsumer ? "c" : "t";

    public void OpenMail()
    {
        string address = Settings.Get("support_mail");
        // The mail puts the tag before the name, but the files carry the name alone, so the tag's
        // letter must be dropped to match them.
        string subject = Uri.EscapeDataString($"[Halvex] {Subject} {PlayerTag}{Name}");
        string body = Uri.EscapeDataString($"Ticket_{PlayerTag}{Name}\n{Prompt}");
        // If no mail program can be opened, the address itself is shown, so that the player can
        // still write to it.
        if (address == "") MenuRoutes.Toast("NO_SUPPORT_MAIL");
        else if (!Links.Open($"mailto:{address}?subject={subject}&body={body}")) MenuRoutes.ToastText(address);
    }

    /// The mail is opened whatever became of the files.
    public IEnumerator UploadThenMail()
    {
        var upload = GameServer.Send("/halvex/halvex_uploadfile.php", SavedFiles());
        yield return Wait.Until(() => upload.IsCompleted);

        var (text, error) = upload.Result;
        Log.Info(error != null ? "Error during upload: " + error : "upload done :" + text);
        if (error != null) MenuRoutes.Toast("FILES_NOT_SENT");
        OpenMail();
    }

    /// <summary>
    /// The random part tells apart two tickets stamped at the same tick.
    /// </summary>
    static string Stamp() => $"{Clock.Now.Ticks}_{Random.Fx.Range(0, 100)}";

    MultipartFormDataContent SavedFiles()
    {
        MultipartFormDataContent form = [];
        Add("file", SavedData.File.Name, "_datos.txt");
        Add("file1", LoadCartas.File.Name, "_cartas.txt");
        Add("file2", SavedData.File.BackupName, "_datos_bk.txt");
        Add("file3", LoadCartas.File.BackupName, "_cartas_bk.txt");
        return form;

        void Add(string field, string file, string ending)
        {
            // A file that is missing or cannot be read is left out and the others still go, so the
            // form may hold fewer than four, or none.
            if (!StorageUtils.ExistsLocal(file)) return;
            try
            {
                var content = new ByteArrayContent(File.ReadAllBytes(StorageUtils.BuildLocalPath(file)));
                content.Headers.ContentType = new("text/txt");
                form.Add(content, field, Name + ending);
            }
            catch (Exception error) when (SafeFile.IsDiskError(error))
            {
                Log.Warning($"{file} is left out of the report: {error.Message}");
            }
        }
    }
}
