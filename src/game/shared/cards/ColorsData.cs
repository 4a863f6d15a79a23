using System.Collections;
using System.Text;

namespace vantrel.cards;

/// <summary>The colours of something: a card, a deck, a campaign. They are found anew when the version has changed.</summary>
public abstract class ColorsData : DataComponent, IVersionedModel, IEnumerable<Colors>
{
    protected readonly List<Colors> colorList = new(2);
    private ulong cachedVersion;
    private Colors first = Colors.Colorless;
    private Colors? second;

    protected ColorsData()
    {
    }

    protected ColorsData(ColorsData other)
    {
        colorList.AddRange(other.colorList);
        (cachedVersion, first, second) = (other.cachedVersion, other.first, other.second);
    }

    public abstract ulong Version { get; }

    public int Count => updated().first == Colors.Colorless ? 0 : colorList.Count;

    public bool IsColorless => Count == 0;

    public bool IsMultiColor => Second.HasValue;

    /// <summary>Colorless if there is none.</summary>
    public Colors First => updated().first;

    public Colors? Second => updated().second;

    public bool Has(Colors color) => updated().colorList.Contains(color);

    /// <summary>Whether all colours are among those.</summary>
    public bool IsSubsetOf(IReadOnlyList<Colors> colors)
    {
        foreach (var color in updated().colorList)
        {
            if (!colors.Contains(color))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Whether all of those are among the colours.</summary>
    public bool IsSupersetOf(IReadOnlyList<Colors> colors)
    {
        for (var i = 0; i < colors.Count; i++)
        {
            if (!Has(colors[i]))
            {
                return false;
            }
        }

        return true;
    }

    public bool Matches(IReadOnlyList<Colors> colors) => IsSubsetOf(colors) && IsSupersetOf(colors);

    public List<Colors>.Enumerator GetEnumerator() => updated().colorList.GetEnumerator();

    IEnumerator<Colors> IEnumerable<Colors>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString()
    {
        var text = new StringBuilder(GetType().Name).Append(":\n");
        colorList.ForEach(color => text.Append('\t').Append(color).Append('\n'));
        return text.ToString();
    }

    /// <summary>Fills the list, which is empty, with the colours as they are now.</summary>
    protected abstract void callBaseUpdateColorsInstead();

    /// <summary>The same object, with the colours as they are now.</summary>
    protected ColorsData updated()
    {
        var version = Version;

        if (cachedVersion != version)
        {
            cachedVersion = version;
            colorList.Clear();
            callBaseUpdateColorsInstead();
            first = colorList.Count > 0 ? colorList[0] : Colors.Colorless;
            second = colorList.Count > 1 ? colorList[1] : null;
        }

        return this;
    }
}
