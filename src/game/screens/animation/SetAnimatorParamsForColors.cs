using vantrel.cards;
using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>Switches bools of an animator on for exactly the colours that its data has.</summary>
public sealed class SetAnimatorParamsForColors : VersionedSubscriber<ColorsData>
{
    [Authored]
    private Animator animator = null!;

    /// <summary>Several may name one bool: it is on when any of them matches.</summary>
    [Authored]
    private List<ParamForColors> paramsForColors = [];

    protected override void dirtyUpdate()
    {
        foreach (var entry in paramsForColors)
        {
            animator.SetBool(entry.ParamName, paramsForColors.Exists(other => other.ParamName == entry.ParamName && Model!.Matches(other.Colors)));
        }
    }

    public sealed class ParamForColors
    {
        [Authored]
        public string ParamName = "";

        [Authored]
        public List<Colors> Colors { get; } = [];
    }
}
