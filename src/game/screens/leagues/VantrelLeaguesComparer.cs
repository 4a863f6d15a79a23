namespace vantrel.leagues;

/// <summary>Compares leagues as the keys of dictionaries.</summary>
public sealed class VantrelLeaguesComparer : IEqualityComparer<VantrelLeagues>
{
    public static readonly VantrelLeaguesComparer Default = new();

    public bool Equals(VantrelLeagues x, VantrelLeagues y) => x == y;

    public int GetHashCode(VantrelLeagues league) => (int)league;
}
