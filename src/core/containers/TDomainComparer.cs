namespace vrk.core.containers;

/// <summary>Compares the first values of a <see cref="BijectiveMap{TDomain,TRange}"/> by their own equality.</summary>
public class TDomainComparer<TDomain> : IEqualityComparer<TDomain>
    where TDomain : notnull
{
    public virtual bool Equals(TDomain? a, TDomain? b) => EqualityComparer<TDomain>.Default.Equals(a, b);

    public virtual int GetHashCode(TDomain g) => g.GetHashCode();
}
