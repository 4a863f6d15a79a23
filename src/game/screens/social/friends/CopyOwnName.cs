using vantrel.notices;
using vrk.core.device;

namespace vantrel.social.friends;

/// <summary>Copies the name by which friends find the player.</summary>
public sealed class CopyOwnName : Component
{
    public void Event_Copy()
    {
        Clipboard.SetText(SelfNames.Full);
        Toaster.Tell("social.name.copied");
    }
}
