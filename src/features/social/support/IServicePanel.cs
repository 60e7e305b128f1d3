using System.Collections;

namespace Lantern;

/// <summary>A panel of the customer service, as <see cref="ServiceDesk"/> uses it.</summary>
public interface IServicePanel
{
    /// <summary>The chosen question; its cell writes both.</summary>
    string mNowId { get; set; }

    int mNowStatus { get; set; }

    IList Cells { get; }

    ServiceParts Parts { get; }

    void ShowContent(string content, int type, int status, string replyContentint);
}

/// <summary>The cell of a question.</summary>
public interface IServiceCell
{
    string mId { get; }

    void SetData(int index, IServicePanel target, EmailItemParam itemParam);

    void SeletItem();

    void Remove();
}

/// <summary>Where a panel shows what, and how its tabs look.</summary>
public sealed record ServiceParts(Component Owner)
{
    public required Node Ask { get; init; }

    public required Node Answers { get; init; }

    public required (List<Sprite> Grounds, List<Label> Names) Tabs { get; init; }

    public required (string On, string Off) TabPictures { get; init; }

    public required (Colour On, Colour Off) TabColours { get; init; }

    public required List<Node> TypeMarks { get; init; }

    public required (InputField Title, InputField Text) Inputs { get; init; }

    public required (Label Kind, Label Text, Label Reply, Label Button) Chosen { get; init; }

    public required Label Contact { get; init; }

    public required (Grid Grid, Node Cell, ScrollView Scroll) List { get; init; }

    /// <summary>Lit while there is an answer that was not looked at.</summary>
    public Node? Mark { get; init; }

    /// <summary>Long texts are read from their beginning.</summary>
    public List<ScrollView> Texts { get; init; } = [];
}
