/*
 * Hands the handle to TutorialArrow, which disposes its requester and refuses any later one under
 * it.
 */
using System.Collections;
using vrk.core.ids;

namespace vantrel.match.guidance.arrows;

/// <inheritdoc cref="actions.HideArrow"/>
public sealed class HideArrowCommand(ArrowID handle) : Command
{
    protected override IEnumerator execute()
    {
        Finder.FindOrThrow<TutorialArrow>().RemoveArrow(handle);
        yield break;
    }
}
