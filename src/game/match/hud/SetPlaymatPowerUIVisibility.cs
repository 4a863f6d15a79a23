using vantrel.cards.archetypes;
using vantrel.match.state;

namespace vantrel.match.hud;

/// <summary>Some special matches have no power and influence to show. As long as nothing is known of the match, none is shown either.</summary>
public sealed class SetPlaymatPowerUIVisibility : Component
{
    [Authored]
    private SceneObject[] displays = [];

    protected override void OnFrame()
    {
        var playmat = Finder.TryFind(out MatchQueues? queues) ? queues.GetSelectionTimeline?.Entities?.Playmat : null;
        var isShown = playmat is not null && playmat.GetAttribute(VantrelAttributes.DontShowPowerInfluence).Value != true;

        foreach (var display in displays)
        {
            display.SetActive(isShown);
        }
    }
}
