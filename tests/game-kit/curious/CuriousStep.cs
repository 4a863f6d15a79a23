using System.Globalization;

namespace vantrel.testing.curious;

/// <summary>One thing that a <see cref="CuriousPlayer"/> does. Written down and read again it is the same.</summary>
/// <param name="What">Names it, such as "press": one of the <see cref="Deeds"/>.</param>
/// <param name="Number">How long the player waits before it, in frames, or what their chance begins with.</param>
/// <param name="Target">The control's path, or what is typed.</param>
/// <param name="IsFriends">Whether the second of two players does it.</param>
public readonly record struct CuriousStep(string What, int Number = 0, string Target = "", bool IsFriends = false)
{
    private const string friends = "friend: ";

    public static CuriousStep Parse(string line)
    {
        ArgumentNullException.ThrowIfNull(line);
        var isFriends = line.StartsWith(friends, StringComparison.Ordinal);
        var parts = line[(isFriends ? friends.Length : 0)..].Trim().Split(' ', 3);
        return new CuriousStep(
            parts[0], parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0, parts.Length > 2 ? parts[2] : "", isFriends);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{(IsFriends ? friends : "")}{What} {Number} {Target}").TrimEnd();
}
