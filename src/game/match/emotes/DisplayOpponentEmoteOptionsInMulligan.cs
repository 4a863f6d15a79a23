using vantrel.match.state;
using vrk.engine.ui;

namespace vantrel.match.emotes;

/// <summary>
/// Lets the player choose already while they look at their first hand whether to hear the opponent: with the right button, so that nobody does
/// it by mistake.
/// </summary>
public sealed class DisplayOpponentEmoteOptionsInMulligan : Component, IClickHandler
{
    [Authored]
    private DisplayEmoteOptionsOnSelect? options;

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Right && options.Exists() && Finder.TryFind(out CurrentMatch? match) && match.IsPVPGame)
        {
            options.Toggle();
        }
    }
}
