namespace Halvex.Game;

/// A simulated player's name and country.
public record RivalRankNaneCountryData(int Id, string namealias, string countrycode);
