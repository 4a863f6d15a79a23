using System.Collections;

namespace vrk.core.endorsement;

public interface IRequestHandler<in T>
    where T : Request
{
    /// <summary>Takes whatever time it needs, to ask the player or to finish something, and may deny the request.</summary>
    IEnumerator Handle(T request);
}
