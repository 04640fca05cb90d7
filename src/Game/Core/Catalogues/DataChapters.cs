namespace Halvex.Game;

/// The chapters in campaign order: "Data/chapters_list".
public class DataChapters : Record
{
    public List<DataChapter> chapterslist = [];
}
