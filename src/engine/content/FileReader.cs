/*
 * Reads the element tree of one file into a FilePlan: a scene with its root objects, a template
 * with its single object, or a data asset. The static Read picks the branch by the root's name and
 * links the values once the tree is done. For objects, readObject calls itself on child objects
 * and readComponent on components; both draw their numbers from plan.Slots and enter ids in
 * plan.Ids. Faults go to plan.Report, and reading goes on with the next part.
 */
using vrk.engine.drawing;

namespace vrk.engine.content;

/// <summary>Turns a file into its plan. Every fault is reported and leaves out only the part that it concerns.</summary>
internal sealed class FileReader
{
    /// <summary>How much a file may hold with all its templates. Ten that each use ten of the next kind would fill any memory.</summary>
    private const int mostNodes = 100_000;

    private readonly PlanReader plans;
    private readonly FilePlan plan;
    private readonly ValueReader values;
    private readonly ChangeReader changes;

    private FileReader(PlanReader plans, FilePlan plan, IReadOnlySet<string>? texts)
    {
        this.plans = plans;
        this.plan = plan;
        values = new ValueReader(plan, texts);
        changes = new ChangeReader(plan, values);
    }

    public static FilePlan Read(string name, Element root, PlanReader plans, ContentFiles files)
    {
        var plan = new FilePlan(name, files.Report) { IsScene = root.Name == "Scene" };
        var reader = new FileReader(plans, plan, files.KnownTexts);

        if (plan.IsScene)
        {
            reader.readScene(root);
        }
        else if (root.Name == "Template")
        {
            // Parameters elements are set apart, or readObject would take them for components.
            // They are read after the object because only then are the template's ids in the plan.
            var parameters = root.Children.FindAll(child => child.Name == "Parameters");
            root.Children.RemoveAll(parameters.Contains);
            // The object is named after the last part of the path: "ui/Button" gives "Button", and
            // a name without a slash stays whole, since -1 + 1 is 0.
            plan.Roots.Add(reader.readObject(root, name[(name.LastIndexOf('/') + 1)..]));
            parameters.ForEach(reader.changes.ReadParameters);
        }
        else
        {
            reader.readData(root);
        }

        reader.values.Link();
        // Until here Size holds only what the used templates bring. With 5 slots of its own and
        // two uses of a template of size 10, the file ends at 25.
        plan.Size += plan.Slots;
        return plan;
    }

    private static bool isObject(Element element) => element.Name is "Object" or "Use";

    private void readScene(Element root)
    {
        foreach (var setting in root.Settings)
        {
            plan.Report(setting.Line, $"A scene has no attribute \"{setting.Name}\".");
        }

        foreach (var child in root.Children)
        {
            if (isObject(child))
            {
                plan.Roots.Add(readObject(child));
            }
            else
            {
                plan.Report(child.Line, $"A scene holds Object and Use elements, not {child.Name}.");
            }
        }

        if (plan.Roots.Select(lostPiece).FirstOrDefault(static line => line > 0) is > 0 and var lost && !plan.Roots.Exists(hasCamera))
        {
            plan.Report(lost, "This is never seen: it needs a <Canvas/> on an object around it or, to stand in the world, a camera.");
        }
    }

    private static bool hasCamera(ObjectPlan node) =>
        node.AllComponents().Any(static component => ((ComponentPlan)component.Node).Type == typeof(Camera))
        || node.Children.Exists(hasCamera)
        || (node.Template?.Root is { } inner && hasCamera(inner));

    /// <summary>
    /// The line of the first thing to be drawn, at or below an object, that is on no canvas; 0 if there is none. What has a position
    /// stands in the world, where another scene may have the camera.
    /// </summary>
    private static int lostPiece(ObjectPlan node)
    {
        // A position or a Canvas settles the whole subtree with 0. A piece found inside a template
        // gives the line of its use here, as the inner line belongs to another file.
        Type[] kinds = [.. node.AllComponents().Select(static component => ((ComponentPlan)component.Node).Type)];

        return node.Settings.Position is not null || kinds.Contains(typeof(Canvas)) ? 0
            : Array.Exists(kinds, typeof(Visual).IsAssignableFrom) || (node.Template?.Root is { } inner && lostPiece(inner) > 0) ? node.Line
            : node.Children.Select(lostPiece).FirstOrDefault(static line => line > 0);
    }

    private void readData(Element root)
    {
        // A root of another name is taken for a data class, so a slip such as "Scnee" is caught
        // first; Data then stays null.
        if (Nearest.Hint(root.Name, ["Scene", "Template"]) is { Length: > 0 } hint)
        {
            plan.Report(root.Line, $"A file is a Scene, a Template or a data asset, no {root.Name}." + hint);
            return;
        }

        plan.Data = values.ReadRecord(typeof(Asset), root, root.Name);
    }

    /// <param name="element">An object, a use of a template, or a template itself.</param>
    /// <param name="name">The object's name unless the file gives another one; null for its id.</param>
    private ObjectPlan readObject(Element element, string? name = null)
    {
        var node = new ObjectPlan(plan.Slots++, element.Line);
        // Only looked up here, since addId takes the id below. The name is set before the
        // attributes are read, so that a name among them replaces it.
        name ??= element.Settings.Find(setting => setting.Name == "id").Value;

        if (name is not null)
        {
            node.Settings.Read("name", name);
        }

        addId(element, node);
        // Must come before the children: a child with a dot in its name is checked against
        // node.Template.
        useTemplate(element, node);

        foreach (var setting in element.Settings)
        {
            changes.Read(node, setting);
        }

        foreach (var child in element.Children)
        {
            if (isObject(child))
            {
                node.Children.Add(readObject(child));
            }
            else if (child.Name.Contains('.') && node.Template?.HasId(child.Name.Split('.')[0]) == true)
            {
                // With an id "label" in the template, a child "label.text" changes that inner
                // node. If the template has no such id, the name is looked up as a component class
                // instead.
                changes.Read(node, Setting.From(child));
            }
            else if (readComponent(child) is { } component)
            {
                node.Components.Add(component);
            }
        }

        refuseText(element);
        return node;
    }

    private void useTemplate(Element element, ObjectPlan node)
    {
        if (element.Take("template") is not { } used)
        {
            if (element.Name == "Use")
            {
                plan.Report(element.Line, "Use needs the name of a template: <Use template=\"ui/Button\"/>.");
            }

            return;
        }

        // Noted before the lookup, so a template that is missing or too large is in Used too.
        plan.Used.Add(used.Value);

        if (plans.FindTemplate(used.Value, out var template) is { } problem)
        {
            plan.Report(used.Line, problem);
        }
        else if (plan.Size + template!.Size > mostNodes)
        {
            // Size grows with each accepted use. Two uses of a template of 60,000 would make
            // 120,000, so the second is refused and its object stays without a template.
            plan.Report(used.Line, $"With {template.Name} the file holds more than {mostNodes} objects and components.");
        }
        else
        {
            node.Template = template;
            plan.Size += template.Size;
        }
    }

    private ComponentPlan? readComponent(Element element)
    {
        if (ClassIndex.Find(element.Name, typeof(Component), out var type) is { } problem)
        {
            var isNear = problem.EndsWith('?');
            plan.Report(element.Line, problem + (isNear ? "" : Nearest.Hint(element.Name, ["Object", "Use"])));
            return null;
        }

        if (typeof(Transform).IsAssignableFrom(type))
        {
            plan.Report(element.Line, $"Every object has a transform. Place it by attributes of its element: {string.Join(", ", ObjectSettings.Places)}.");
            return null;
        }

        // The slot is drawn only after the class is accepted, so refused elements leave no gap in
        // the numbers.
        var component = new ComponentPlan(plan.Slots++, element.Line, type!);
        addId(element, component);

        if (element.Take("enabled") is { } enabled)
        {
            component.Enabled = values.ReadBool(enabled) ?? true;
        }

        values.ReadMembers(type!, element, component.Members);
        refuseText(element);
        return component;
    }

    private void addId(Element element, PlanNode node)
    {
        if (element.Take("id") is not { } id)
        {
            return;
        }

        // A dot is refused as well, because readObject splits a child's name there to find the id.
        if (id.Value.Length == 0 || !id.Value.All(letter => char.IsLetterOrDigit(letter) || letter is '-' or '_'))
        {
            plan.Report(id.Line, $"\"{id.Value}\" is no id: use letters, digits, \"-\" and \"_\".");
        }
        else if (!plan.Ids.TryAdd(id.Value, node))
        {
            // The first holder keeps the id; the second node stays in the plan without one.
            plan.Report(id.Line, $"The id \"{id.Value}\" is taken by line {plan.Ids[id.Value].Line}.");
        }
    }

    private void refuseText(Element element)
    {
        if (element.Text.Length > 0)
        {
            plan.Report(element.Line, $"{element.Name} takes no text: \"{element.Text}\".");
        }
    }
}
