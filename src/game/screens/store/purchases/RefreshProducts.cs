using System.Collections;

namespace vantrel.store.purchases;

/// <summary>Asks anew what can be bought, and for how much.</summary>
public sealed class RefreshProducts : Command
{
    protected override IEnumerator execute()
    {
        Finder.FindOrThrow<ProductProvider>().Request();
        yield break;
    }
}
