using System.Diagnostics.CodeAnalysis;

namespace vrk.core.containers;

/// <summary>Pairs in which no first and no second value occurs twice, so that either side finds the other.</summary>
public sealed class BijectiveMap<TDomain, TRange>
    where TDomain : notnull
    where TRange : notnull
{
    private readonly Dictionary<TDomain, TRange> domainToRange = new(new TDomainComparer<TDomain>());
    private readonly Dictionary<TRange, TDomain> rangeToDomain = [];

    /// <summary>The map itself, for reading: writing to it alone would tear the two sides apart.</summary>
    public Dictionary<TDomain, TRange> AsInjectiveMap => domainToRange;

    /// <inheritdoc cref="AsInjectiveMap"/>
    public Dictionary<TRange, TDomain> AsSurjectiveMap => rangeToDomain;

    /// <summary>
    /// Writing gives a known first value another partner. If that one is taken already, the write fails and the old pair
    /// is gone.
    /// </summary>
    public TRange this[TDomain domain]
    {
        get => domainToRange[domain];
        set
        {
            rangeToDomain.Remove(domainToRange[domain]);
            domainToRange.Remove(domain);
            Add(domain, value);
        }
    }

    /// <summary>As by first value, the other way round.</summary>
    public TDomain this[TRange range]
    {
        get => rangeToDomain[range];
        set
        {
            domainToRange.Remove(rangeToDomain[range]);
            rangeToDomain.Remove(range);
            Add(value, range);
        }
    }

    public void Add(TDomain first, TRange second)
    {
        switch (ContainsInDomain(first), ContainsInRange(second))
        {
            case (true, true):
                throw new ArgumentException("Both first and second value are already represented in the domain and range.");
            case (true, false):
                throw new ArgumentException("First value is already represented in the domain.");
            case (false, true):
                throw new ArgumentException("Second value is already represented in the range.");
            default:
                domainToRange.Add(first, second);
                rangeToDomain.Add(second, first);
                break;
        }
    }

    public bool CanAdd(TDomain domain, TRange range) => !ContainsInDomain(domain) && !ContainsInRange(range);

    public bool TryGetByDomain(TDomain domain, [MaybeNullWhen(false)] out TRange range) =>
        domainToRange.TryGetValue(domain, out range);

    public bool TryGetByRange(TRange range, [MaybeNullWhen(false)] out TDomain domain) =>
        rangeToDomain.TryGetValue(range, out domain);

    public bool ContainsInDomain(TDomain domain) => domainToRange.ContainsKey(domain);

    public bool ContainsInRange(TRange range) => rangeToDomain.ContainsKey(range);

    /// <summary>Whether both values are known, each on its side. They need not be partners.</summary>
    public bool Contains(TDomain domain, TRange range) => ContainsInDomain(domain) && ContainsInRange(range);
}
