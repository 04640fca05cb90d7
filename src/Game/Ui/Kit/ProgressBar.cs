namespace Halvex.Game;

/// Two rows of lamps in the world. A value lights the lamps up to and including that index; -1 lights none.
public class ProgressBar : Component
{
    public List<Renderer> boxes = [], boxes_yellow = [];

    public void updateBar(int newvalue) => Light(boxes, newvalue);

    public void updateBarYellow(int newvalue) => Light(boxes_yellow, newvalue);

    static void Light(List<Renderer> row, int last)
    {
        for (int i = 0; i < row.Count; i++) row[i].Live?.Enabled = i <= last;
    }
}
