using vrk.engine.content;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.social.friends;

/// <summary>Shows what a friend is called.</summary>
public sealed class FriendNameRenderer : VersionedSubscriber<Friend>
{
    /// <summary>The key of what stands there for somebody without a name.</summary>
    [Authored]
    private string nullModelFallback = "social.challenge.genericfriend";

    /// <summary>Can be used only while they are there.</summary>
    [Authored]
    private Button? button;

    protected override void dirtyUpdate()
    {
        this.GetComponentOrThrow<Text>().Quote(Model!.Screenname is { Length: > 0 } name ? name : L.LT(nullModelFallback));

        if (button.Exists())
        {
            button.Interactable = Model.IsAvailable;
        }
    }
}
