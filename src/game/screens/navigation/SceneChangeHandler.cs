using System.Collections;
using vrk.core.endorsement;

namespace vantrel.navigation;

/// <summary>
/// Is asked before the player leaves the screen that it is part of, and can finish something first, ask them, or deny the request.
/// </summary>
public abstract class SceneChangeHandler : Component, IRequestHandler<SceneChangeRequest>
{
    public virtual IEnumerator Handle(SceneChangeRequest request)
    {
        yield return CommandUtil.Execute(handle(request));
    }

    protected override void OnStarted() => Finder.FindOrThrow<SceneChangeEndorser>().Subscribe(this);

    protected override void OnDestroyed()
    {
        if (Finder.TryFind(out SceneChangeEndorser? endorser))
        {
            endorser.Unsubscribe(this);
        }
    }

    protected abstract IEnumerator handle(SceneChangeRequest request);
}
