namespace vantrel.match.dialogs;

/// <summary>Asks what the player means, where that could be several things. They can also mean none of them.</summary>
internal sealed class MeaningDialog(string title, IReadOnlyList<ChoiceOption.Option> options, Action<int> choose) : DialogContent
{
    public override string Title => title;

    public override bool MayClose => true;

    public override IReadOnlyList<ChoiceOption.Option> FindOptions() => options;

    public override void Choose(int index)
    {
        Finder.FindOrThrow<RevealDialogInstantiator>().CloseCardList();
        choose(index);
    }
}
