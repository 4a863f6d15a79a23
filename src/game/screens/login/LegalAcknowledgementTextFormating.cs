using vantrel.data;
using vantrel.ui.lists;
using vrk.engine.drawing;

namespace vantrel.login;

/// <summary>Writes each line of a long text in a row of its own, so that only those in sight are laid out and drawn.</summary>
public sealed class LegalAcknowledgementTextFormating : VersionedSubscriber<BasicDescription>
{
    [Authored]
    private Transform parentTransform = null!;

    [Authored]
    private Text template = null!;

    private readonly ShownCopies rows = [];

    protected override void dirtyUpdate()
    {
        rows.Clear();

        foreach (var line in StringUtil.ParseNewLines(Model!.Description ?? "").Split('\n'))
        {
            rows.Add(template, parentTransform).Value = line;
        }
    }
}
