using vrk.core.binding.lists;
using vrk.core.data;
using vrk.core.ui.fields;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.scenes;

/// <summary>A boat whose course is chosen, and a crew that hears what is shouted.</summary>
public sealed class FieldsDemo : Component
{
    private readonly ListData<string> courses = new(["North", "Northeast", "East", "South", "West"]);
    private readonly SelectedData<string> course = new("South");
    private readonly List<string> heard = [];

    [Authored]
    private SubscriptionProvider boat = null!;

    [Authored]
    private Text log = null!;

    [Authored]
    private InputField words = null!;

    [Authored]
    private Text crew = null!;

    /// <summary>The wind turns the boat to the next course.</summary>
    public void Turn() => course.Selected = courses.List[(courses.List.IndexOf(course.Selected!) + 1) % courses.List.Count];

    /// <summary>Lets the player go on shouting.</summary>
    public void Shout()
    {
        heard.Add(words.Text);
        crew.Value = string.Join('\n', heard.TakeLast(5));
        words.Text = "";
        words.Edit();
    }

    protected override void OnCreated()
    {
        boat.Data = new DataComposition(courses, course);
        course.OnSelectionChanged += write;
        write(course.Selected);
    }

    private void write(string? now) => log.Value = $"The log says: {now}.";

    public sealed class CourseDropdown : DataForDropdown<string>
    {
        protected override string getListElementAsDropdownOption(int index) => Model!.List[index];
    }
}
