/*
 * Stands in for the engine's scene source from OnCreated to OnDestroyed, when the former source is
 * put back. Apart from that it keeps one transition, which GetMatchReady starts and Confirm or
 * Cancel settles, and shows its state each frame.
 */
using vantrel.navigation;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Has made-up screens take the places of the real ones, and gets one ready beside whichever the player is on.</summary>
public sealed class ScreensDemo : Component, ISceneSource
{
    private const string folder = "test/screens/";

    private ISceneSource real = null!;
    private AdditiveSceneTransition? waiting;

    [Authored]
    private Text state = null!;

    /// <summary>
    /// "Menu" becomes "test/screens/Menu", while a name that starts with "test/" passes unchanged.
    /// </summary>
    public bool Build(string name) => real.Build(name.StartsWith("test/", StringComparison.Ordinal) ? name : folder + name);

    public void GetMatchReady()
    {
        waiting = new AdditiveSceneTransition(VtrScenes.MatchQueue, "ToMatch");
        CommandUtil.Execute(waiting);
    }

    public void Confirm() => waiting?.ConfirmTransition();

    public void Cancel() => waiting?.CancelTransition();

    protected override void OnCreated()
    {
        // The former source has to be kept before the swap, or Build would call itself.
        real = Engine.Current.Scenes.Source!;
        Engine.Current.Scenes.Source = this;
    }

    protected override void OnDestroyed() => Engine.Current.Scenes.Source = real;

    protected override void OnFrame() => state.Value = waiting switch
    {
        null or { Completed: true } => "No match is ready.",
        { IsLoading: true } => "A match is being got ready…",
        _ => "A match is ready.",
    };
}
