using vantrel.match.state;

namespace vantrel.match.board;

/// <summary>Has the area on its object show the top of the stack only while it is the opponent's.</summary>
public sealed class StackVisibility : Component
{
    private TopCardArea area = null!;
    private AnimationMatchData matchData = null!;

    protected override void OnStarted()
    {
        area = this.GetComponentOrThrow<TopCardArea>();
        matchData = Finder.FindOrThrow<AnimationMatchData>();
    }

    protected override void OnFrame()
    {
        if (matchData.Entities is { } match)
        {
            area.ShowCards = match.Stack is { Children: [.., var top] } && !EntityUtil.ControlledBy(top, match.Player1.Player);
        }
    }
}
