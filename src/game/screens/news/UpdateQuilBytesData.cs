using System.Collections;
using vantrel.navigation;
using vantrel.news.views;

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
