namespace Lantern;

/// <summary>A player in the lists of applications, invitations and candidates. Every other row has a ground.</summary>
public sealed partial class TeamPlayerRow : Component
{
    private const float Unseen = 0.01f;

    public void Show(string name, string note, string level, string power, int index)
    {
        name_lbl.Text = StringHelper.GetShortName(name) ?? "";
        (note_lbl.Text, level_lbl.Text, power_lbl.Text) = (note, level, power);
        bg_spr.Alpha = index % 2 == 1 ? 1 : Unseen;
    }

    public void ShowHead(int icon, int sex, int job, int frame)
    {
        head.Node.SetActive(true);
        school_spr.Node.SetActive(false);
        head.Show(icon, sex, job, frame);
    }

    /// <summary>For somebody whose face is not known.</summary>
    public void ShowSchool(int job)
    {
        head.Node.SetActive(false);
        school_spr.Node.SetActive(true);
        school_spr.SpriteName = StringHelper.GetJobIcon(job);
    }

    /// <summary>A place that nobody has taken.</summary>
    public void ShowEmpty(int index)
    {
        Show("", "", "", "", index);
        head.Node.SetActive(false);
        school_spr.Node.SetActive(false);
    }
}
