using System.Collections;
using vrk.core.pooling;
using vrk.core.ui.prompts;

namespace vantrel.prompts;

public static class PrompterUtil
{
    /// <summary>
    /// Whether the player is being asked anything, in whatever scope. What waits at the edge of a match lets them play on. Cheap enough to ask
    /// in every frame.
    /// </summary>
    public static bool IsPrompting
    {
        get
        {
            using var prompters = PooledList<VantrelPrompter>.Get();
            Finder.FindAll(prompters);

            foreach (var prompter in prompters)
            {
                if (prompter.IsPrompting && prompter is not GenericPrompter { Topmost.Data.ComesInMatches: true })
                {
                    return true;
                }
            }

            return false;
        }
    }

    /// <summary>Whether something stands before the player that keeps them from all behind it. Cheap enough to ask in every frame.</summary>
    public static bool IsShading
    {
        get
        {
            using var prompters = PooledList<GenericPrompter>.Get();
            Finder.FindAll(prompters);

            foreach (var prompter in prompters)
            {
                if (prompter.Topmost is { Data.ShowModalBG: true })
                {
                    return true;
                }
            }

            return false;
        }
    }

    /// <summary>Null where nobody shows prompts of that scope, such as in a scene that is opened alone.</summary>
    public static IModalPrompter? GetPrompterForScope(VantrelModalScope scope) =>
        ScopedModalPrompterFinder<VantrelModalScope>.FindPrompterForScope(scope);

    public static bool IsPrompterAvailable(VantrelModalScope scope) => GetPrompterForScope(scope).Exists();

    /// <inheritdoc cref="ShowSpinnerWhile{T}"/>
    public static ShowSpinnerWhile<T> WithSpinner<T>(this T work, VantrelModalScope scope, Spinner? spinner = null, bool waitForDisplayed = false)
        where T : IEnumerator => new(work, scope, spinner, waitForDisplayed);

    /// <inheritdoc cref="ShowSpinnerWhile{T}"/>
    public static ShowSpinnerWhile<T> WithSpinner<T>(this T work, VantrelModalScope scope, LocalizedString message, bool waitForDisplayed = false)
        where T : IEnumerator => new(work, scope, new Spinner(message), waitForDisplayed);

    /// <inheritdoc cref="ShowSpinnerWhile{T}"/>
    public static ShowSpinnerWhile<T> WithSpinnerWithoutMessage<T>(
        this T work, VantrelModalScope scope = VantrelModalScope.Session, Spinner? spinner = null, bool waitForDisplayed = false)
        where T : IEnumerator => new(work, scope, spinner, waitForDisplayed);
}
