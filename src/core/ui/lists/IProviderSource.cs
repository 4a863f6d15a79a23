namespace vrk.core.ui.lists;

/// <summary>Makes the views of a list.</summary>
/// <typeparam name="P">A view.</typeparam>
/// <typeparam name="D">What it shows.</typeparam>
public interface IProviderSource<P, in D>
{
    P Acquire(D datum);

    void Release(P instance);
}
