using System.Collections;
using vantrel.navigation;
using vantrel.news.views;
using vrk.core.archetypes;

namespace vantrel.news;

/// <summary>Asks for the news anew, since the player has bought or entered what they were about.</summary>
public sealed class UpdateQuilBytesData : Command
{
    private readonly QuilBytesProvider provider = Finder.FindOrThrow<QuilBytesProvider>();

    protected override IEnumerator execute()
    {
        provider.Request();
        yield return new While(() => !provider.Initialized).InterruptAfter(ShowQuilBytes.Patience);

        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && Finder.TryFind(out InjectQuilBytesData? shown))
        {
            shown.SetupAndInjectData();
        }
    }
}

/// <summary>The same if the news offer something that the player has just bought.</summary>
public sealed class UpdateNewsOf(ArchetypeID product) : Command
{
    protected override IEnumerator execute()
    {
        if (Finder.TryFind(out QuilBytesProvider? news) && news.ProductExistsInData(product))
        {
            yield return new UpdateQuilBytesData();
        }
    }
}
