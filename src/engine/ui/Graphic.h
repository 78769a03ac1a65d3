#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Styles.h"

class Painter;

// Something to see. Every object of the interface has one at most.
class Graphic : public Component {
public:
    Color color;               // over all that it shows
    bool takesHits = false;    // fingers end here instead of reaching what lies behind

    virtual void Draw(Painter& painter, const Rect& area) = 0;

private:
    HAS_FIELDS(Graphic);
};

// A rounded shape of the styles: a card, a slot, the face of a button.
class Shape : public Graphic {
public:
    Shape() { takesHits = true; }
    void SetStyle(std::string_view name);    // one error line if there is none
    void SetStyle(int number) { m_style = number; }
    float shift = 0;    // how far the upper edge is pressed down

    void Draw(Painter& painter, const Rect& area) override;

protected:
    Injected<Styles> m_styles;

private:
    int m_style = -1;

    HAS_FIELDS(Shape);
};

// An icon or a portrait.
class Image : public Graphic {
public:
    void SetPicture(std::string_view name);    // "tex.currency.Coins"; empty: shows nothing
    std::string_view PictureName() const {
        return m_picture ? std::string_view(m_picture->name) : std::string_view();
    }
    bool IsBlank() const { return m_isBlank; }    // named, and yet nothing of it could be drawn
    NESTED_ENUM(Fit, Inside, Cover, Stretch)      // whole, or cut where it doesn't fit, or out of shape
    Fit fit = Fit::Inside;
    bool isGrey = false;      // locked, or too dear
    Vec4 part{0, 0, 1, 1};    // what is seen of it: left, top, right, bottom; cuts, never stretches

    void Draw(Painter& painter, const Rect& area) override;

protected:
    Injected<Pictures> m_pictures;
    NamedPicture* m_picture = nullptr;

private:
    bool m_isBlank = false;

    HAS_FIELDS(Image);
};

// A picture cut into cells, each drawn by itself, so that what moves corners has some to move.
class GridImage : public Image {
public:
    int columns = 20, rows = 20;    // at least 1

    void Draw(Painter& painter, const Rect& area) override;

private:
    HAS_FIELDS(GridImage);
};

// Takes fingers without showing anything, and may be larger than what is seen.
class HitArea : public Component {
public:
    NESTED_ENUM(Form, Rect, Hex)    // hexagons stand on a flat side
    Form form = Form::Rect;
    Vec2 grow{0};    // beyond the rectangle, on each side

    bool Contains(Vec2 local, const Rect& area) const;

private:
    HAS_FIELDS(HitArea);
};
