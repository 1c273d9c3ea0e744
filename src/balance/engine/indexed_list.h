#pragma once

#include <functional>
#include <vector>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// A list of balance rows that finds a row by its text id. Where rows repeat an id, the first wins. `IdOf` is a field
/// or a function of the row. In data it is a plain list.
template <class Row, auto IdOf = &Row::Id>
class IndexedList {
public:
    IndexedList() = default;
    explicit IndexedList(std::vector<Row> rows) : _rows(std::move(rows)) { BuildIndex(); }

    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }
    std::size_t size() const { return _rows.size(); }
    bool empty() const { return _rows.empty(); }
    const std::vector<Row>& Rows() const { return _rows; }

    /// Null when no row has the id.
    const Row* Find(std::string_view id) const {
        const std::size_t* position = _positions.Find(id);
        return position ? &_rows[*position] : nullptr;
    }

    void ReadFrom(Reader& from) {
        Codec<std::vector<Row>>::Read(from, _rows);
        BuildIndex();
    }
    Value ToValue() const { return Kit::ToValue(_rows); }

private:
    void BuildIndex() {
        _positions.Clear();
        for (std::size_t position = 0; position < _rows.size(); ++position)
            _positions.TryAdd(std::invoke(IdOf, _rows[position]), position);
    }

    std::vector<Row> _rows;
    OrderedMap<std::string, std::size_t> _positions;
};

}  // namespace Ombrel::Engine
