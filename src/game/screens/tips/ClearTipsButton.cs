using vrk.engine.ui;

namespace vantrel.tips;

/// <summary>Lets players see all tips again, also those that they didn't want to see any more. Once is enough.</summary>
public sealed class ClearTipsButton : Component
{
    [Authored]
    private Selectable button = null!;

    public void Click()
    {
        Finder.FindOrThrow<TipProvider>().ClearDismissed();
        button.Interactable = false;
    }

    protected override void OnStarted() => button.Interactable = Finder.TryFind(out TipProvider? tips) && tips.Initialized;
}
