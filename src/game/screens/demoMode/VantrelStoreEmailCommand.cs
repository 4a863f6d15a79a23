using System.Collections;
using vrk.core.demoMode;
using vrk.engine.animation;

namespace vantrel.demoMode;

/// <summary>Has the server keep an address, and shows meanwhile that it is on its way.</summary>
/// <param name="email">The address.</param>
/// <param name="animator">Shows it.</param>
/// <param name="flag">The parameter that is set until there is an answer.</param>
public sealed class VantrelStoreEmailCommand(string email, Animator? animator, string flag) : Command
{
    private readonly StoreEmailTransaction transaction = new(email);

    public bool Success => transaction.Success;

    public string ErrorMessage => transaction.ErrorMessage;

    protected override IEnumerator execute()
    {
        show(true);
        yield return transaction;
        show(false);
    }

    private void show(bool isUnderWay)
    {
        if (animator.Exists())
        {
            animator.SetBool(flag, isUnderWay);
        }
    }
}
