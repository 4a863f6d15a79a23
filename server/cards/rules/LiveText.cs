using System.Text;

namespace vantrel.server.cards.rules;

/// <summary>
/// A line of rules on its way to players: what counts most becomes bold, and numbers that a match can change become blocks
/// that the client fills in.
/// </summary>
internal sealed class LiveText(string text)
{
    private readonly SortedDictionary<int, string> marks = [];
    private readonly Dictionary<int, int> replaced = [];
    private int damages;

    /// <param name="attribute">Has the number while a match changes it.</param>
    public static string DamageMark(int attribute, int damage) => $"[var: {attribute}, {damage}]";

    public void Embolden(Range range)
    {
        marks[range.Start.Value] = "<b>";
        marks[range.End.Value] = "</b>";
    }

    /// <summary>A number of damage at this place.</summary>
    public void MakeDamageLive(Range number, int damage)
    {
        if (damages < CardAttributes.DamageAmounts.Length)
        {
            marks[number.Start.Value] = DamageMark(CardAttributes.DamageAmounts[damages++], damage);
            replaced[number.Start.Value] = number.End.Value;
        }
    }

    /// <summary>Adds how many there are at the moment, which only a match knows.</summary>
    public void AddCount() =>
        marks[text.Length] = $" [if: {CardAttributes.RepeatedAmount}, (Now: [var,NoFmt: {CardAttributes.RepeatedAmount}, 0])]";

    public override string ToString()
    {
        var result = new StringBuilder();
        var done = 0;

        foreach (var (place, mark) in marks)
        {
            result.Append(text, done, place - done).Append(mark);
            done = replaced.GetValueOrDefault(place, place);
        }

        return result.Append(text, done, text.Length - done).ToString();
    }
}
