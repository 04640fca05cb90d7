namespace Halvex.Engine;

/// Components that the picture is made from, those of the scene apart from those of a film.
sealed class Roster<T> where T : Component
{
    readonly List<T> ofScene = [], ofFilm = [];

    /// The film's for the film and for its picture; the scene goes on seeing its own.
    public List<T> Seen => FilmSet.IsActing ? ofFilm : ofScene;

    public List<T> Of(T component) => FilmSet.Holds(component) ? ofFilm : ofScene;

    public bool Remove(T component) => ofScene.Remove(component) || ofFilm.Remove(component);
}
