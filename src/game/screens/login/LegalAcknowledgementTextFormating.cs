using vantrel.data;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.login;

/// <summary>Writes each line of a long text in a row of its own, so that only those in sight are laid out and drawn.</summary>
public sealed class LegalAcknowledgementTextFormating : VersionedSubscriber<BasicDescription>
{
    [Authored]
    private Transform parentTransform = null!;

    [Authored]
    private Text template = null!;

    protected override void dirtyUpdate()
    {
        foreach (var line in StringUtil.ParseNewLines(Model!.Description ?? "").Split('\n'))
        {
            var row = InstantiateUtil.Instantiate(template, parentTransform, zeroTransform: false);
            row.Value = line;
            row.SetActive(true);
        }
    }
}
